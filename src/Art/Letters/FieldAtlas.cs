namespace Art.Letters;

/// Distance fields of sketches, packed in rows into one sheet. A value is the distance to the middle of the stroke, so one field serves
/// every weight. For painted areas it is signed.
internal sealed class FieldAtlas
{
    public const float TexelsPerUnit = 5;

    private const int Width = 2048;

    /// The space around a sketch for the heaviest weight with its outline, in grid units.
    private const float Margin = FieldCell.Margin;

    private readonly List<FieldJob> _jobs = [];
    private int _column;
    private int _row;
    private int _rowHeight;

    public FieldCell AddLines(Sketch sketch, float texelsPerUnit = TexelsPerUnit) => Add(sketch, painted: false, texelsPerUnit);

    public FieldCell AddAreas(Sketch sketch) => Add(sketch, painted: true, TexelsPerUnit);

    private FieldCell Add(Sketch sketch, bool painted, float texelsPerUnit)
    {
        var min = sketch.Min - new Vector2(Margin);
        var size = sketch.Max + new Vector2(Margin) - min;
        var columns = (int)MathF.Ceiling(size.X * texelsPerUnit);
        var rows = (int)MathF.Ceiling(size.Y * texelsPerUnit);
        if (_column + columns > Width)
        {
            _row += _rowHeight;
            _column = 0;
            _rowHeight = 0;
        }

        _jobs.Add(new FieldJob(sketch, painted, min, texelsPerUnit, _column, _row, columns, rows));
        var cell = new FieldCell(min, new Vector2(columns, rows) / texelsPerUnit, new Vector2(_column, _row), new Vector2(columns, rows));

        // One texel between cells stays free, so that filtering does not mix in the neighbour.
        _column += columns + 1;
        _rowHeight = Math.Max(_rowHeight, rows + 1);
        return cell;
    }

    /// The sheet with all added sketches. The field is worked out on first use. `keep` is called with the number of texels and the function
    /// that makes them, and may return a stored field instead.
    public FieldSheet ToSheet(Func<int, Func<Half[]>, Half[]>? keep = null)
    {
        var height = _row + _rowHeight;
        return new(Width, height, () => keep?.Invoke(Width * height, Bake) ?? Bake());

        Half[] Bake()
        {
            var field = new Half[Width * height];
            Array.Fill(field, (Half)Margin);
            Parallel.ForEach(_jobs, job => job.Run(field, Width));
            return field;
        }
    }
}
