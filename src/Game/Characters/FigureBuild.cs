using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// A body build: the relative width of the trunk at shoulders, chest, waist and hips. It warps clothes, too, so that one picture
/// fits all builds; arms move aside and keep their width.
/// </summary>
sealed class FigureBuild
{
    const float middle = 239, trunk = 84, step = 8;

    static readonly float[] heights = [352, 404, 470, 545, 640];

    static readonly Dictionary<string, FigureBuild> builds = new()
    {
        ["slim"] = new(.93f, .88f, .84f, .87f),
        ["broad"] = new(1.19f, 1.18f, 1.1f, 1.07f),
        ["round"] = new(1.1f, 1.24f, 1.42f, 1.38f),
    };

    readonly float[] widths;

    FigureBuild(params float[] widths) => this.widths = [1, .. widths];

    /// <summary>Null for the plain build of the pictures.</summary>
    public static FigureBuild? Of(string name) => builds.GetValueOrDefault(name);

    /// <summary>Extra width on each side, in frame units.</summary>
    public float Reach => trunk * Math.Max(0, widths.Max() - 1);

    /// <summary>Maps a point of the plain figure to this build.</summary>
    public Vector2 Place(Vector2 point)
    {
        float aside = point.X - middle, grown = (WidthAt(point.Y) - 1) * Math.Clamp(aside, -trunk, trunk);
        return point with { X = point.X + grown };
    }

    float WidthAt(float y)
    {
        if (y <= heights[0]) return 1;
        for (int i = 1; i < heights.Length; i++)
        {
            if (y > heights[i]) continue;
            float t = (y - heights[i - 1]) / (heights[i] - heights[i - 1]);
            return float.Lerp(widths[i - 1], widths[i], t * t * (3 - 2 * t));
        }
        return widths[^1];
    }

    /// <summary>Warps layers of the plain figure.</summary>
    /// <param name="canvas">In units of the figure's frame.</param>
    /// <param name="place">The layers' area.</param>
    /// <param name="scale">Pixels per unit.</param>
    /// <param name="layers">Draws them.</param>
    public void Draw(SKCanvas canvas, SKRect place, float scale, Action<SKCanvas> layers)
    {
        var size = new SKSizeI((int)MathF.Ceiling(place.Width * scale), (int)MathF.Ceiling(place.Height * scale));
        using var recorder = new SKPictureRecorder();
        var on = recorder.BeginRecording(SKRect.Create(size));
        on.Scale(scale);
        on.Translate(-place.Left, -place.Top);
        layers(on);
        using var plain = recorder.EndRecording();

        // A mesh with a row every 8 units: in each row the trunk is stretched, and both sides only move.
        float[] columns = [place.Left, middle - trunk, middle, middle + trunk, place.Right];
        int rows = (int)MathF.Ceiling(place.Height / step) + 1;
        var (to, from, corners) = (new SKPoint[rows * columns.Length], new SKPoint[rows * columns.Length], new List<ushort>());
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns.Length; column++)
            {
                int i = row * columns.Length + column;
                float y = Math.Min(place.Top + row * step, place.Bottom);
                var there = Place(new(columns[column], y));
                (to[i], from[i]) = (new(there.X, there.Y), new((columns[column] - place.Left) * scale, (y - place.Top) * scale));
                if (row == 0 || column == 0) continue;
                int above = i - columns.Length;
                corners.AddRange([(ushort)(above - 1), (ushort)above, (ushort)i, (ushort)(above - 1), (ushort)i, (ushort)(i - 1)]);
            }
        // A shader, because an image of the picture would make the drawing threads wait for each other.
        using var shader = plain.ToShader(
            SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKFilterMode.Linear, SKMatrix.Identity, SKRect.Create(size));
        using var paint = new SKPaint { Shader = shader };
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, to, from, null, [.. corners]);
        canvas.DrawVertices(vertices, SKBlendMode.SrcOver, paint);
    }
}
