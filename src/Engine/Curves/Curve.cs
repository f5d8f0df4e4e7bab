namespace Engine.Curves;

/// A designer's curve: a value for every time, distance or angle.
public sealed class Curve
{
    private readonly List<CurveKey> _keys = [];

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        foreach (var key in keys)
            Add(key);
    }

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    public static Curve Line(float fromTime, float fromValue, float toTime, float toValue)
    {
        var slope = fromTime == toTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
        return new(new CurveKey(fromTime, fromValue, slope, slope), new CurveKey(toTime, toValue, slope, slope));
    }

    public IReadOnlyList<CurveKey> Keys => _keys;
    public CurveEdge Before { get; set; }
    public CurveEdge After { get; set; }

    public float At(float time)
    {
        if (_keys.Count == 0)
            return 0;
        var first = _keys[0];
        var last = _keys[^1];
        if (time < first.Time)
            time = Fold(time, Before, first.Time, last.Time);
        else if (time > last.Time)
            time = Fold(time, After, first.Time, last.Time);
        if (time <= first.Time)
            return first.Value;
        if (time >= last.Time)
            return last.Value;

        var next = FirstAfter(time);
        return Between(_keys[next - 1], _keys[next], time);
    }

    /// Inserts a key in order of time.
    public void Add(CurveKey key) => _keys.Insert(FirstAfter(key.Time), key);

    public void RemoveAt(int index) => _keys.RemoveAt(index);

    private int FirstAfter(float time)
    {
        var low = 0;
        var high = _keys.Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (_keys[middle].Time > time)
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    }

    private static float Fold(float time, CurveEdge edge, float start, float end)
    {
        var length = end - start;
        if (edge == CurveEdge.Hold || length <= 0)
            return Math.Clamp(time, start, end);
        var laps = MathF.Floor((time - start) / length);
        var into = time - start - laps * length;
        return edge == CurveEdge.Mirror && (int)laps % 2 != 0 ? end - into : start + into;
    }

    /// The value between two keys: a cubic with the slopes of both keys.
    private static float Between(CurveKey from, CurveKey to, float time)
    {
        if (!float.IsFinite(from.SlopeOut) || !float.IsFinite(to.SlopeIn))
            return from.Value;
        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        var t2 = t * t;
        var t3 = t * t * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value
            + (t3 - 2 * t2 + t) * length * from.SlopeOut
            + (3 * t2 - 2 * t3) * to.Value
            + (t3 - t2) * length * to.SlopeIn;
    }
}
