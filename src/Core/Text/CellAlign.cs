namespace DefaultUtils;

/// Where a cell's text stands, and which end of it is kept when it is too long.
public enum CellAlign
{
    Left,
    Right,
}
