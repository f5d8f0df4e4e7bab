namespace Engine.UI;

/// A text broken into lines, with the place of each letter. Reused, so that counters allocate nothing.
internal sealed class TextBlock
{
    public const float LineHeight = Font.LineHeight / Font.UnitsPerEm;

    private readonly List<Letter> _letters = [];
    private readonly List<Line> _lines = [];
    private readonly List<TextMark> _marks = [];

    public readonly record struct Letter(FontLetter Shown, float X, float End, int Mark);

    /// One line. Its baseline is measured downwards from the top.
    public readonly record struct Line(int First, int Count, float Width, float Baseline);

    public IReadOnlyList<Line> Lines => _lines;
    public Vector2 Size { get; private set; }

    public ReadOnlySpan<Letter> LettersOf(in Line line) =>
        System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters).Slice(line.First, line.Count);

    public TextMark Mark(int index) => _marks[index];

    public void Set(Font font, ReadOnlySpan<char> text, TextLook look, float width)
    {
        _letters.Clear();
        _lines.Clear();
        _marks.Clear();
        _marks.Add(TextMark.Plain(look.Size));
        TextMarks? reader = null;

        var first = 0;
        var top = 0f;
        var widest = 0f;
        var x = 0f;
        var spaces = 0;
        var tallest = look.Size;
        var previous = default(FontLetter);
        var wordStart = 0; // the letter that a new line would begin with
        var column = 0;

        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (letter == '<')
            {
                reader ??= new TextMarks(look.Size);
                var taken = reader.Read(text[i..]);
                if (taken > 0)
                {
                    if (_marks[^1] != reader.Now)
                        _marks.Add(reader.Now);
                    i += taken - 1;
                    continue;
                }
            }
            if (letter == '\n')
            {
                EndLine(_letters.Count);
                continue;
            }
            if (letter is ' ' or '\u00a0' or '\u202f')
            {
                spaces = spaces + 1;
                column = column + 1;
                if (letter == ' ' && !IsHeld(text, i))
                    wordStart = _letters.Count;
                continue;
            }

            var mark = _marks[^1];
            var weight = mark.IsBold ? MathF.Max(look.Weight, TextLook.Bold) : look.Weight;
            var unit = mark.Size / Font.UnitsPerEm * UiPen.Widening(weight);
            var extra = UiPen.ExtraGap(weight, look.Tracking);
            var shown = font.Letter(letter);
            var gap = _letters.Count == first ? 0 : font.Gap(previous.Letter, shown.Letter) + extra;
            x += (spaces == 0 ? gap : MathF.Max(gap + spaces * (Font.WordGap + extra), Font.NarrowestWordGap)) * unit;
            if (look.Pitch > 0)
                x = (column++ + 0.5f) * look.Pitch * mark.Size - (shown.Right - shown.Left) * unit / 2;
            var end = x + (shown.Right - shown.Left) * unit;
            if (end > width && wordStart > first && wordStart <= _letters.Count)
                Wrap(ref end);
            _letters.Add(new(shown, x - shown.Left * unit, end, _marks.Count - 1));
            tallest = MathF.Max(tallest, mark.Size);
            x = end;
            previous = shown;
            spaces = 0;
        }
        EndLine(_letters.Count);
        Size = new(widest, top);

        // Moves the word that no longer fits to the next line.
        void Wrap(ref float end)
        {
            var moved =
                wordStart < _letters.Count ? _letters[wordStart].X + _letters[wordStart].Shown.Left * UnitOf(_letters[wordStart].Mark) : x;
            var oldX = x;
            var start = wordStart;
            EndLine(start);
            for (var i = start; i < _letters.Count; i++)
                _letters[i] = _letters[i] with { X = _letters[i].X - moved, End = _letters[i].End - moved };
            x = oldX - moved;
            end = end - moved;
            spaces = 0;
        }

        void EndLine(int until)
        {
            var lineWidth = until > first ? _letters[until - 1].End : 0;
            // Capitals are vertically centred in their line.
            var baseline = top + tallest * (LineHeight / 2 + Font.CapHeight / Font.UnitsPerEm / 2);
            _lines.Add(new(first, until - first, lineWidth, baseline));
            top = top + tallest * LineHeight;
            widest = MathF.Max(widest, lineWidth);
            first = until;
            x = 0;
            spaces = 0;
            column = 0;
            tallest = look.Size;
            wordStart = until;
        }

        float UnitOf(int index)
        {
            var mark = _marks[index];
            return mark.Size / Font.UnitsPerEm * UiPen.Widening(mark.IsBold ? MathF.Max(look.Weight, TextLook.Bold) : look.Weight);
        }
    }

    /// Whether the line must not break at a space. French and Russian put spaces before or after some marks, which must stay beside their
    /// word.
    private static bool IsHeld(ReadOnlySpan<char> text, int space) =>
        (space + 1 < text.Length && text[space + 1] is '!' or '?' or ':' or ';' or '%' or '»' or '—')
        || (space > 0 && text[space - 1] == '«');
}
