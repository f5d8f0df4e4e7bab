namespace Engine.Navigation;

/// The heights of a tile's cells in half or a quarter of the memory: most cells have one of a few heights. On slopes there are too many, so
/// heights are stored as shares between the lowest and the highest.
internal readonly struct GroundHeights
{
    public static readonly GroundHeights None = new([]);

    private readonly SmallNumbers _steps;

    /// The few different heights; null on slopes.
    private readonly float[]? _levels;
    private readonly float _lowest;
    private readonly float _step;

    public GroundHeights(List<float> heights)
    {
        var steps = new ushort[heights.Count];
        var levels = new Dictionary<float, ushort>();
        for (var i = 0; i < steps.Length && levels.Count <= byte.MaxValue; i++)
        {
            if (i > 0 && heights[i] == heights[i - 1])
                steps[i] = steps[i - 1];
            else if (!levels.TryGetValue(heights[i], out steps[i]))
                levels[heights[i]] = steps[i] = (ushort)levels.Count;
        }
        if (levels.Count <= byte.MaxValue)
            _levels = [.. levels.Keys];
        else
        {
            _lowest = heights.Min();
            _step = (heights.Max() - _lowest) / ushort.MaxValue;
            for (var i = 0; i < steps.Length; i++)
                steps[i] = (ushort)MathF.Min(MathF.Round((heights[i] - _lowest) / _step), ushort.MaxValue);
        }
        _steps = new(steps);
    }

    public float this[int cell] => _levels is null ? _lowest + _steps[cell] * _step : _levels[_steps[cell]];
}
