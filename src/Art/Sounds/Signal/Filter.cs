using System.Runtime.CompilerServices;

namespace Art.Sounds;

public enum Pass
{
    Low,
    High,
    Band,
}

/// A second-order filter that stays stable while its frequency changes.
public struct Filter
{
    private float _pull;
    private float _first;
    private float _second;
    private float _third;
    private float _band;
    private float _low;

    /// A sharpness of 0.7 is flat; above 1 the corner frequency rings.
    public Filter(float frequency, float sharpness = 0.7f) => Tune(frequency, sharpness);

    public void Tune(float frequency, float sharpness)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 5, 0.46f * Rate.PerSecond) / Rate.PerSecond);
        _pull = 1 / sharpness;
        _first = 1 / (1 + g * (g + _pull));
        _second = g * _first;
        _third = g * _second;
    }

    public void Run(Span<float> samples, Pass pass)
    {
        // The state is copied to local variables, which stay in registers. This is four times as fast.
        var pull = _pull;
        var first = _first;
        var second = _second;
        var third = _third;
        var band = _band;
        var low = _low;
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = samples[i];
            var rest = sample - low;
            var middle = first * band + second * rest;
            var bottom = low + second * band + third * rest;
            band = 2 * middle - band;
            low = 2 * bottom - low;
            samples[i] =
                pass == Pass.Low ? bottom
                : pass == Pass.Band ? middle
                : sample - pull * middle - bottom;
        }

        _band = band;
        _low = low;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Band(float sample)
    {
        var rest = sample - _low;
        var middle = _first * _band + _second * rest;
        var bottom = _low + _second * _band + _third * rest;
        _band = 2 * middle - _band;
        _low = 2 * bottom - _low;
        return middle;
    }
}
