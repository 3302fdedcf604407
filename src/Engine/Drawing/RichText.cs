namespace Zelva.Engine;

/// <summary>Layout of a text with tags (see <see cref="Markup"/>), made once and drawn often. Positions count visible characters, not tags.</summary>
public sealed class RichText
{
    /// <summary>Text run: neighbouring characters of a line with the same format.</summary>
    sealed class Piece(int start, int end, Markup.Look look, FontFile font, float size, ushort[] glyphs, SKPoint[] places, int[] characters, float width)
    {
        public readonly int Start = start, End = end;
        public readonly Markup.Look Look = look;
        public readonly float Size = size, Width = width;
        public SKPoint Origin;
        public SKPaint Fill = null!;
        SKTextBlob? whole, part;
        int partEnd = -1;

        /// <summary>Glyphs before a position. The last partial result is cached, since a typewriter effect repeats it for some frames.</summary>
        public SKTextBlob? UpTo(int place)
        {
            if (place <= Start || glyphs.Length == 0) return null;
            if (place >= End) return whole ??= Build(glyphs.Length);
            if (place != partEnd)
            {
                int count = 0;
                while (count < characters.Length && characters[count] < place) count++;
                part?.Dispose();
                (part, partEnd) = (Build(count), place);
            }
            return part;
        }

        SKTextBlob? Build(int count)
        {
            if (count == 0) return null;
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(glyphs.AsSpan(0, count), font.At(Size, Look.Slanted), places.AsSpan(0, count));
            return builder.Build();
        }

        /// <summary>Fills the counters before a position.</summary>
        public void FillCounters(SKCanvas canvas, int place, SKPaint paint)
        {
            for (int i = 0; i < glyphs.Length && characters[i] < place; i++)
            {
                if (font.CountersOf(glyphs[i], Look.Slanted) is not { } counters) continue;
                canvas.Save();
                canvas.Translate(Origin.X + places[i].X, Origin.Y + places[i].Y);
                canvas.Scale(Size / FontFile.CounterSize);
                canvas.DrawPath(counters, paint);
                canvas.Restore();
            }
        }

        /// <summary>Distance of a position from the origin.</summary>
        public float XOf(int place)
        {
            for (int i = 0; i < characters.Length; i++)
                if (characters[i] >= place) return places[i].X;
            return Width;
        }
    }

    sealed record Line(int Start, int End, List<Piece> Pieces, float Width)
    {
        public float Indent, Top, Height, Baseline;
    }

    /// <summary>In characters, with tags. No page has room for more, and the time for a layout grows with the square.</summary>
    const int longest = 1000;

    readonly TextStyle style;
    readonly Markup markup;
    readonly SpriteCache? art;
    readonly List<Line> lines = [];
    readonly Piece[] pieces;
    readonly SKPaint? rim, outerRim, inside;
    readonly float widest;
    float shrunk = 1;

    /// <summary>Size of the laid-out text.</summary>
    public SKSize Size { get; }

    /// <summary>Text without the tags.</summary>
    public string Text => markup.Text;
    public int Length => markup.Text.Length;
    public int LineCount => lines.Count;

    /// <summary>Scale to which the text was shrunk to fit.</summary>
    public float Shrunk => shrunk;

    /// <summary>Whether the text was cut off.</summary>
    public bool IsCut { get; private set; }

    /// <param name="width">Width for line breaks and alignment.</param>
    /// <param name="height">Height limit, for a text that may shrink.</param>
    /// <param name="art">Source of the icons in the text.</param>
    public RichText(string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity, SpriteCache? art = null)
    {
        markup = new(text.Length > longest ? text[..longest] : text);
        if (style.Substitute is { } other && !style.Font.Has(Text)) style = style with { Font = other };
        (this.style, this.art) = (style, art);
        width = widest = Math.Max(1, width);
        BreakAndShrink(width, height);
        if (lines.Count > style.MaxLines) Cut(width);
        else KeepWordsTogether(Balance(width));
        Size = PlaceLines(width);

        pieces = [.. lines.SelectMany(l => l.Pieces)];
        Dictionary<(SKColor?, float), SKPaint> fills = [];
        foreach (var piece in pieces)
        {
            var key = (piece.Look.Color, piece.Size);
            if (!fills.TryGetValue(key, out var fill)) fills[key] = fill = FillOf(piece);
            piece.Fill = fill;
        }
        rim = Stroke(style.OutlineWidth, style.OutlineColor);
        outerRim = Stroke(style.OuterOutlineWidth, style.OuterOutlineColor);
        if (rim is not null) inside = new() { IsAntialias = true, Color = style.OutlineColor };
    }

    /// <summary>Escapes tags, so that a text is shown exactly as typed.</summary>
    public static string Escape(string text) => text.Replace("<", "<>");

    void BreakAndShrink(float width, float height)
    {
        while (true)
        {
            bool isSmallest = shrunk <= style.Fit + .001f;
            bool fits = Layout(width, breakWords: isSmallest) && lines.Count <= style.MaxLines && HeightOfLines() <= height;
            if (fits || isSmallest) return;
            // The scale of a single line is computed; several lines shrink in steps.
            float wanted = style.MaxLines == 1 && lines.Count > 0 ? shrunk * Math.Min(.99f, width / Math.Max(1, FullWidth())) : shrunk - .04f;
            shrunk = Math.Max(style.Fit, wanted);
        }
    }

    /// <summary>Positions the lines, and returns their size.</summary>
    SKSize PlaceLines(float width)
    {
        float widest = lines.Count == 0 ? 0 : lines.Max(line => line.Width), y = 0;
        float box = float.IsFinite(width) ? width : widest;
        foreach (var line in lines)
        {
            line.Indent = (box - line.Width) * style.Align switch { SKTextAlign.Center => .5f, SKTextAlign.Right => 1, _ => 0 };
            float size = SizeOfLine(line);
            (line.Top, line.Height) = (y, size * style.Leading);
            line.Baseline = y + size * (style.Leading + style.Font.CapHeight) / 2;        // centres capitals in their line
            y += line.Height;
            foreach (var piece in line.Pieces) piece.Origin += new SKPoint(line.Indent, line.Baseline);
        }
        return new(widest, y);
    }

    SKPaint FillOf(Piece piece)
    {
        var fill = new SKPaint { IsAntialias = true, Color = piece.Look.Color ?? style.Color };
        if (piece.Look.Color is null && style.ColorBelow is { } below)
            fill.Shader = SKShader.CreateLinearGradient(new(0, -piece.Size * style.Font.CapHeight), default, [style.Color, below], SKShaderTileMode.Clamp);
        return fill;
    }

    SKPaint? Stroke(float width, SKColor color) => width <= 0 ? null : new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width * shrunk, StrokeJoin = SKStrokeJoin.Round, Color = color,
    };

    float SizeOf(Markup.Look look) => (look.Size > 0 ? look.Size : style.Size) * look.Scale * shrunk;

    float SizeOfLine(Line line)
    {
        float size = 0;
        foreach (var piece in line.Pieces) size = Math.Max(size, piece.Size);
        return size > 0 ? size : style.Size * shrunk;
    }

    float HeightOfLines() => lines.Sum(l => SizeOfLine(l) * style.Leading);

    float FullWidth()
    {
        float x = 0;
        int start = 0;
        for (int end = 0; end <= Length; end++)
            if (end == Length || Text[end] == '\n')
            {
                x = Math.Max(x, WidthOf(start, end));
                start = end + 1;
            }
        return x;
    }

    /// <summary>Breaks the text into lines. False when a word is wider than the room and may not be broken yet.</summary>
    bool Layout(float room, bool breakWords)
    {
        lines.Clear();
        int start = 0, place = 0;
        float x = 0;
        void End(int end, int next)
        {
            lines.Add(Set(start, end));
            (start, x) = (next, 0);
        }
        while (place < Length)
        {
            char first = Text[place];
            if (first == '\n')
            {
                End(place, ++place);
                continue;
            }
            int end = first == ' ' ? EndOf(place, blanks: true) : EndOfWord(place);
            float width = WidthOf(place, end);
            if (first != ' ' && x + width > room + .01f)
            {
                if (x > 0 && start < place && Text[start..place].AsSpan().Trim().Length > 0) End(place, place);
                if (width > room + .01f)
                {
                    if (!breakWords) return false;
                    for (int from = place; from < end;)
                    {
                        int to = from + 1;
                        while (to < end && WidthOf(from, to + 1) <= room) to++;
                        if (to < end && char.IsLowSurrogate(Text[to])) to++;
                        if (to < end) End(to, to);
                        else x = WidthOf(from, to);
                        from = to;
                    }
                    place = end;
                    continue;
                }
            }
            x += width;
            place = end;
        }
        End(Length, Length);
        return true;
    }

    int EndOf(int place, bool blanks)
    {
        while (place < Length && Text[place] != '\n' && Text[place] == ' ' == blanks) place++;
        return place;
    }

    /// <summary>Keeps a number and its unit on one line, if it is wide enough.</summary>
    int EndOfWord(int place)
    {
        int end = EndOf(place, blanks: false);
        bool isNumber = char.IsDigit(Text[end - 1]) && !Text[place..end].Any(char.IsLetter);
        if (!isNumber || end + 1 >= Length || Text[end] != ' ' || !char.IsLetter(Text[end + 1])) return end;
        int unit = EndOf(end + 1, blanks: false);
        return WidthOf(place, unit) <= widest ? unit : end;
    }

    /// <summary>
    /// Balances centred lines, so that all are about as long; others only if the last line would be a single word. Returns the
    /// width used for the line breaks.
    /// </summary>
    float Balance(float room)
    {
        int count = lines.Count;
        if (count < 2 || !float.IsFinite(room) || style.Align != SKTextAlign.Center && !EndsInOneWord()) return room;
        float enough = room, tooNarrow = lines.Sum(line => line.Width) / count - 1, tried = room;
        for (int i = 0; i < 4 && enough - tooNarrow > style.Size / 2; i++)
        {
            tried = (enough + tooNarrow) / 2;
            if (Layout(tried, false) && lines.Count == count) enough = tried;
            else tooNarrow = tried;
        }
        if (tried != enough) Layout(enough, breakWords: enough == room);
        return enough;
    }

    /// <summary>Only for a single paragraph: others would become narrower with it.</summary>
    bool EndsInOneWord() => !Text.Contains('\n') && !Text[lines[^1].Start..].Trim().Contains(' ');

    /// <summary>Avoids a single word on the last line of a paragraph: moves the one before it down.</summary>
    void KeepWordsTogether(float room)
    {
        for (int i = 1; i < lines.Count; i++)
        {
            var (above, line) = (lines[i - 1], lines[i]);
            bool endsParagraph = line.End == Length || Text[line.End] == '\n';
            if (!endsParagraph || above.End != line.Start || Text[line.Start..line.End].Trim() is not { Length: > 0 } word || word.Contains(' ')) continue;
            string words = Text[above.Start..above.End].TrimEnd();
            int cut = above.Start + words.LastIndexOf(' ') + 1;
            if (words.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length < 3 || WidthOf(cut, line.End) > room) continue;
            (lines[i - 1], lines[i]) = (Set(above.Start, cut), Set(cut, line.End));
        }
    }

    /// <summary>Cuts off the text, with "…" at the end.</summary>
    void Cut(float room)
    {
        IsCut = true;
        lines.RemoveRange(style.MaxLines, lines.Count - style.MaxLines);
        if (lines.Count == 0) return;
        int start = lines[^1].Start, end = lines[^1].End;
        var dots = Shaped(end, end, "…", end > start ? markup.Looks[end - 1] with { Icon = null } : Markup.Look.Plain);
        while (end > start && (WidthOf(start, end) + dots.Width > room || Text[end - 1] == ' ')) end--;
        var line = Set(start, end);
        dots.Origin.X = line.Width;
        line.Pieces.Add(dots);
        lines[^1] = line with { Width = line.Width + dots.Width };
    }

    float WidthOf(int start, int end)
    {
        float width = 0;
        for (int from = start, to; from < end; from = to)
        {
            to = EndOfLook(from, end);
            var look = markup.Looks[from];
            width += look.Icon is not null ? IconSize(look).Width : FontOf(look).Shape(Text[from..to]).Width * SizeOf(look);
        }
        return width;
    }

    int EndOfLook(int from, int end)
    {
        int to = from + 1;
        while (to < end && markup.Looks[to] == markup.Looks[from] && markup.Looks[to].Icon is null) to++;
        return to;
    }

    FontFile FontOf(Markup.Look look) => look.Bold ? style.Bold ?? style.Font : style.Font;

    Line Set(int start, int end)
    {
        // Spaces have no width at a line break. At the end of the text the player may be typing them.
        bool keepsBlanks = end == Length && (lines.Count == 0 || style.Align == SKTextAlign.Left);
        int seen = end;
        while (!keepsBlanks && seen > start && Text[seen - 1] == ' ') seen--;
        List<Piece> row = [];
        float x = 0;
        for (int from = start, to; from < seen; from = to)
        {
            to = EndOfLook(from, seen);
            var piece = Shaped(from, to, Text[from..to], markup.Looks[from]);
            piece.Origin.X = x;
            x += piece.Width;
            row.Add(piece);
        }
        return new(start, end, row, x);
    }

    Piece Shaped(int from, int to, string text, Markup.Look look)
    {
        float size = SizeOf(look);
        var font = FontOf(look);
        if (look.Icon is not null) return new(from, to, look, font, size, [], [], [], IconSize(look).Width);
        var run = font.Shape(text);
        return new(from, to, look, font, size, run.Glyphs, [.. run.Places.Select(p => new SKPoint(p.X * size, p.Y * size))],
            [.. run.Characters.Select(c => c + from)], run.Width * size);
    }

    /// <summary>Size of an icon, a little higher than the text.</summary>
    SKSize IconSize(Markup.Look look)
    {
        float height = SizeOf(look) * 1.25f;
        var natural = art?.SizeOf(look.Icon!) ?? new(1, 1);
        return new(height * natural.Width / natural.Height, height);
    }

    /// <summary>Draws the first characters, or all. Their layout stays the same as more appear.</summary>
    public void Draw(SKCanvas canvas, float x, float y, int characters = int.MaxValue, float alpha = 1)
    {
        if (alpha <= 0 || characters <= 0) return;
        var colour = SKColors.White.WithAlpha((byte)(alpha * 255));
        canvas.Save();
        canvas.Translate(x, y);
        CurrentDraw.MotionCache?.Record(canvas, this, Reach, colour, Math.Min(characters, Length));
        if (alpha < 1)
        {
            using var fade = new SKPaint { Color = colour };
            canvas.SaveLayer(Reach, fade);
        }
        if (outerRim is not null) DrawPieces(canvas, characters, outerRim);
        if (rim is not null) DrawPieces(canvas, characters, rim);
        // The outline leaves a gap inside a large O, through which the background would show.
        if (inside is not null)
            foreach (var piece in pieces) piece.FillCounters(canvas, characters, inside);
        DrawPieces(canvas, characters, null);
        if (alpha < 1) canvas.Restore();
        canvas.Restore();
    }

    /// <summary>Bounds with outlines, and room for slanted and accented letters.</summary>
    SKRect Reach
    {
        get
        {
            float wide = Math.Max(style.OutlineWidth, style.OuterOutlineWidth) + style.Size;
            float right = lines.Count == 0 ? 0 : lines.Max(l => l.Indent + l.Width);
            return new(-wide, -wide, right + wide, Size.Height + wide);
        }
    }

    void DrawPieces(SKCanvas canvas, int characters, SKPaint? stroke)
    {
        foreach (var piece in pieces)
        {
            if (piece.Look.Icon is { } icon)
            {
                if (stroke is null && art is not null && piece.Start < characters) DrawIcon(canvas, piece, icon);
                continue;
            }
            if (piece.UpTo(characters) is not { } blob) continue;
            canvas.Translate(piece.Origin.X, piece.Origin.Y);           // moves the gradient along
            canvas.DrawText(blob, 0, 0, stroke ?? piece.Fill);
            canvas.Translate(-piece.Origin.X, -piece.Origin.Y);
        }
    }

    void DrawIcon(SKCanvas canvas, Piece piece, string icon)
    {
        var size = IconSize(piece.Look);
        var frame = SKRect.Create(piece.Origin.X, piece.Origin.Y - piece.Size * style.Font.CapHeight / 2 - size.Height / 2, size.Width, size.Height);
        art!.Get(icon, art.BaseScale * size.Height / art.SizeOf(icon).Height).Draw(canvas, frame);
    }

    /// <summary>Cursor position before a character: a rect without width, as high as its line.</summary>
    public SKRect CursorAt(int place)
    {
        place = Math.Clamp(place, 0, Length);
        var line = lines.FindLast(l => l.Start <= place) ?? lines[0];
        float x = line.Indent;
        foreach (var piece in line.Pieces)
            if (place >= piece.Start) x = piece.Origin.X + (place >= piece.End ? piece.Width : piece.XOf(place));
        return SKRect.Create(x, line.Top, 0, line.Height);
    }

    /// <summary>Cursor position nearest to a point.</summary>
    public int PlaceAt(SKPoint point)
    {
        var line = lines.FindLast(l => l.Top <= point.Y) ?? lines[0];
        int best = line.Start;
        float nearest = float.MaxValue;
        for (int place = line.Start; place <= line.End; place++)
        {
            if (place < Length && char.IsLowSurrogate(Text[place])) continue;
            float away = MathF.Abs(CursorAt(place).Left - point.X);
            if (away < nearest) (best, nearest) = (place, away);
        }
        return best;
    }
}
