namespace Engine.UI;

/// A letter in the sheet, and where its strokes begin and end, in grid units.
public readonly record struct FontLetter(char Letter, FieldCell Cell, float Left, float Right)
{
    /// A finer field for letters that are drawn very large.
    public FieldCell? LargeCell { get; init; }
}
