namespace Engine.Curves;

/// A colour for every time from 0 to 1.
public sealed class Gradient
{
    private readonly GradientKey[] _keys;

    public Gradient(params ReadOnlySpan<GradientKey> keys)
    {
        _keys = keys.ToArray();
        Array.Sort(_keys, (one, other) => one.Time.CompareTo(other.Time));
    }

    public IReadOnlyList<GradientKey> Keys => _keys;

    public Color At(float time)
    {
        if (_keys.Length == 0)
            return Color.White;
        for (var i = 0; i < _keys.Length; i++)
        {
            if (time >= _keys[i].Time)
                continue;
            return i == 0
                ? _keys[0].Color
                : Color.Blend(_keys[i - 1].Color, _keys[i].Color, float.Share(_keys[i - 1].Time, _keys[i].Time, time));
        }
        return _keys[^1].Color;
    }
}
