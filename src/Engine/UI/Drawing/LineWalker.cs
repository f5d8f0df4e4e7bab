namespace Engine.UI;

/// Works out the places of a line's letters. Lengths are in grid units from the start of the line.
internal struct LineWalker(Font font, float extraGap)
{
    private float _x;
    private int _spaces;
    private char _previous;

    /// The left end of the last letter's drawing.
    public float Start { get; private set; }

    public readonly float Width => _x + _spaces * Font.WordGap;

    /// Advances by a letter. Returns false for a space, which draws nothing.
    public bool Next(char letter, out FontLetter shown)
    {
        if (letter is ' ' or '\u00a0' or '\u202f')
        {
            _spaces++;
            shown = default;
            return false;
        }

        shown = font.Letter(letter);
        var gap = _previous == 0 ? 0 : font.Gap(_previous, shown.Letter) + extraGap;
        _x += _spaces == 0 ? gap : MathF.Max(gap + _spaces * (Font.WordGap + extraGap), Font.NarrowestWordGap);
        Start = _x - shown.Left;
        _x += shown.Right - shown.Left;
        _previous = shown.Letter;
        _spaces = 0;
        return true;
    }
}
