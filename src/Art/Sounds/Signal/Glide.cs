namespace Art.Sounds;

/// A value that changes: through points in time, or to and fro in a loop.
public sealed class Glide
{
    private readonly int[] _times;
    private readonly float[] _values;
    private readonly float _swaysPerSample;
    private readonly Glide? _ground;

    private Glide(int[] times, float[] values, float swaysPerSample = 0, Glide? ground = null)
    {
        _times = times;
        _values = values;
        _swaysPerSample = swaysPerSample;
        _ground = ground;
    }

    public static Glide Still(float value) => new([0], [value]);

    public static Glide Through(int[] times, float[] values) => new(times, values);

    /// A glide with a whole number of swings in the loop, so that its end fits its start.
    public static Glide Swaying(float from, float to, int loop, int sways) => new([0, loop], [from, to], sways / (float)loop);

    public bool IsStill => _values.Length == 1 && _ground is null;
    public float First => _values[0] * (_ground?.First ?? 1);

    /// The same movement, multiplied with another one: in `note*2>note*6` the factor rises while the note itself may slide.
    public Glide On(Glide ground) => new(_times, _values, _swaysPerSample, ground);

    public Glide Times(float factor) => new(_times, [.. _values.Select(value => value * factor)], _swaysPerSample, _ground);

    public float At(int sample) => Own(sample) * (_ground?.At(sample) ?? 1);

    private float Own(int sample)
    {
        if (_values.Length == 1)
        {
            return _values[0];
        }

        if (_swaysPerSample > 0)
        {
            return Between(_values[0], _values[1], Sway(sample * _swaysPerSample));
        }

        var next = 0;
        while (next < _times.Length && _times[next] <= sample)
        {
            next++;
        }

        if (next == 0 || next == _times.Length)
        {
            return _values[Math.Max(0, next - 1)];
        }

        var passed = (sample - _times[next - 1]) / (float)(_times[next] - _times[next - 1]);
        return Between(_values[next - 1], _values[next], passed);
    }

    /// One slow wave with two faster ones on it: regular enough for a loop, but not noticeably so.
    private static float Sway(float turns) =>
        0.5f - 0.31f * Sine.At(turns + 0.25f) - 0.12f * Sine.At(turns * 2 + 0.1f) - 0.07f * Sine.At(turns * 5 + 0.6f);

    /// Pitches and loudness are interpolated by ratio, as they are heard.
    private static float Between(float a, float b, float passed) => a > 0 && b > 0 ? a * MathF.Pow(b / a, passed) : a + (b - a) * passed;
}
