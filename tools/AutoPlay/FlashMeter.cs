namespace Zelva.AutoPlay;

/// <summary>
/// Counts flashes, as the accessibility guidelines for photosensitive epilepsy define them: pairs of opposing changes of a tenth of
/// the full luminance. More than three in a second are dangerous over a quarter of the central field of view.
/// </summary>
public sealed class FlashMeter(Stage stage)
{
    /// <summary>Design units for each measured cell.</summary>
    const int cell = 8;

    const int columns = (int)Stage.Width / cell, rows = (int)Stage.Height / cell;

    /// <summary>Central field of view, for a game as high as the screen.</summary>
    const int fieldWidth = 341 / cell, fieldHeight = 256 / cell;

    /// <summary>Share of the field of view that may flash.</summary>
    public const float Limit = .25f;

    const int allowed = 3;
    const float change = .1f, brightestDark = .8f;

    readonly (float Extreme, int Direction, Queue<double> Turns)[] cells = [.. Enumerable.Range(0, columns * rows).Select(_ => (-1f, 0, new Queue<double>()))];

    /// <summary>Looks at the present frame. Call it 30 times a second.</summary>
    /// <returns>The largest share of a field of view that flashed more than three times in the last second; see <see cref="Limit"/>.</returns>
    public float Measure()
    {
        using var frame = SKBitmap.FromImage(stage.Photograph(columns, rows));
        double now = stage.Time.RealNow;
        var sums = new int[columns + 1, rows + 1];
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++)
            {
                bool flashes = Follow(ref cells[y * columns + x], Luminance(frame.GetPixel(x, y)), now);
                sums[x + 1, y + 1] = sums[x, y + 1] + sums[x + 1, y] - sums[x, y] + (flashes ? 1 : 0);
            }
        int most = 0;
        for (int y = fieldHeight; y <= rows; y++)
            for (int x = fieldWidth; x <= columns; x++)
                most = Math.Max(most, sums[x, y] - sums[x - fieldWidth, y] - sums[x, y - fieldHeight] + sums[x - fieldWidth, y - fieldHeight]);
        return most / (float)(fieldWidth * fieldHeight);
    }

    /// <summary>Notes when the luminance turns; true after too many turns in a second.</summary>
    static bool Follow(ref (float Extreme, int Direction, Queue<double> Turns) cell, float luminance, double now)
    {
        if (cell.Extreme < 0) cell.Extreme = luminance;
        float step = luminance - cell.Extreme;
        if (step * cell.Direction > 0) cell.Extreme = luminance;
        else if (Math.Abs(step) >= change && Math.Min(luminance, cell.Extreme) < brightestDark)
        {
            (cell.Extreme, cell.Direction) = (luminance, Math.Sign(step));
            cell.Turns.Enqueue(now);
        }
        while (cell.Turns.TryPeek(out double turn) && turn <= now - 1) cell.Turns.Dequeue();
        return cell.Turns.Count > 2 * allowed;
    }

    static float Luminance(SKColor colour)
    {
        return .2126f * Linear(colour.Red) + .7152f * Linear(colour.Green) + .0722f * Linear(colour.Blue);

        static float Linear(byte part) => part <= 10 ? part / 255f / 12.92f : MathF.Pow((part / 255f + .055f) / 1.055f, 2.4f);
    }
}
