namespace Engine.UI;

/// An icon in the sheet, on a grid of 16 units: its lines, and the areas painted behind them.
public readonly record struct FontIcon(FieldCell Lines, FieldCell? Areas)
{
    public const float Grid = 16;
}
