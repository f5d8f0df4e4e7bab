namespace Engine.Navigation;

/// Heights of a tile's cells in half the room: as shares of the way from the lowest to the highest. On flat ground they are exact.
internal readonly struct GroundHeights
{
    public static readonly GroundHeights None = new([]);

    private readonly ushort[] _steps;
    private readonly float _lowest;
    private readonly float _step;

    public GroundHeights(List<float> heights)
    {
        _steps = new ushort[heights.Count];
        if (heights.Count == 0)
            return;
        _lowest = heights.Min();
        _step = (heights.Max() - _lowest) / ushort.MaxValue;
        if (_step == 0)
            return;
        for (var i = 0; i < _steps.Length; i++)
            _steps[i] = (ushort)MathF.Min(MathF.Round((heights[i] - _lowest) / _step), ushort.MaxValue);
    }

    public float this[int cell] => _lowest + _steps[cell] * _step;
}
