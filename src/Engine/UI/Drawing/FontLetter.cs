namespace Engine.UI;

/// A letter in the sheet, and the left and right ends of its lines, in grid units.
public readonly record struct FontLetter(char Letter, FieldCell Cell, float Left, float Right)
{
    /// A finer field for letters that are drawn very large.
    public FieldCell? LargeCell { get; init; }
}
