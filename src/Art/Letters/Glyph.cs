namespace Art.Letters;

/// A letter with the profile that spacing needs.
internal sealed record Glyph(FontLetter Shown, Profile Profile)
{
    public char Letter => Shown.Letter;
    public bool IsFigure => char.IsAsciiDigit(Letter);
}
