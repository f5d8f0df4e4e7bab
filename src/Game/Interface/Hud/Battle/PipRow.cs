/*
 * Holds two small effects of the battle screen. PipRow keeps a target (lit or dark) and a
 * brightness from 0 to 1 for each mark; Light and Darken set the target, OnFrame moves the
 * brightness towards it, and Draw turns it into colour and size. PulsingLabel enlarges its label,
 * swaps the text at the peak and shrinks it again.
 */
using Newtonsoft.Json;

namespace Korrin.UI;

/// Small slanted marks that light up one after the other, from left to right.
public sealed class PipRow : DrawnWidget
{
    private const float LightSeconds = 0.22f;
    private float[] _lights = [];
    private bool[] _areLit = [];
    private int _count;

    public float PipWidth { get; init; } = 26;
    public float Gap { get; init; } = 5;

    [JsonIgnore]
    public int Count
    {
        get => _count;
        set
        {
            if (_areLit.Length < value)
            {
                // Both arrays grow together and keep their old values, so they have the same
                // length. They never shrink: a lower Count only leaves the last marks out of the
                // drawing.
                _areLit = [.. _areLit, .. new bool[value - _areLit.Length]];
                _lights = [.. _lights, .. new float[value - _lights.Length]];
            }
            Change(ref _count, value);
        }
    }

    public bool IsLit(int index) => index < _areLit.Length && _areLit[index];

    /// Lights a mark. If the row has too few marks, it grows.
    public void Light(int index, bool isOld = false)
    {
        if (index < 0)
            return;
        if (index >= _areLit.Length)
            Count = index + 1;
        _areLit[index] = true;
        // An old mark starts at full brightness and so appears without the swelling; a new one
        // starts dark and is animated by OnFrame.
        _lights[index] = isOld ? 1 : 0;
    }

    public void Darken(int index)
    {
        if (index < _areLit.Length)
            _areLit[index] = false;
    }

    /// <summary>
    /// Clears only the targets. Count stays, and the marks fade out over the next frames.
    /// </summary>
    public void HideAll() => Array.Clear(_areLit);

    protected override void OnFrame()
    {
        for (var i = 0; i < Count; i++)
        {
            var wanted = _areLit[i] ? 1 : 0;
            if (_lights[i] == wanted)
                continue;
            // A full change takes LightSeconds: a frame of 0.022 seconds moves the brightness by
            // 0.1.
            _lights[i] = float.MoveTowards(_lights[i], wanted, Clock.RealDelta / LightSeconds);
            Redraw();
        }
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        // Centres the row; the last mark has no gap after it. Three marks of 26 with gaps of 5
        // take 3 * 31 - 5 = 88, so the row starts 44 left of the centre.
        var left = area.Center.X - (Count * (PipWidth + Gap) - Gap) / 2;
        for (var i = 0; i < Count; i++)
        {
            var pip = new Rect(new(left + i * (PipWidth + Gap), area.Min.Y), new(left + i * (PipWidth + Gap) + PipWidth, area.Max.Y));
            var light = _lights[i];
            // A mark swells for a moment when it lights up.
            if (light is > 0 and < 1)
                pip = Rect.Around(pip.Center, pip.Size * (1 + 0.7f * MathF.Sin(light * MathF.PI)));
            pen.Shape(Slab(pip, Theme.Night, 4));
            pen.Shape(Slab(pip.Shrink(3), Color.Blend(Theme.Raised, AccentInk, light), 2));
        }
    }
}

/// Enlarges its text for a moment when the text changes.
public sealed class PulsingLabel : SceneComponent
{
    private readonly CoroutineContainer _pulse = new();

    public required Label Label { get; init; }

    /// Seconds before the text grows, and for growing and shrinking each.
    public float ScaleDelay { get; init; } = 0.25f;
    public float ScaleTime { get; init; } = 0.12f;
    public float ScaleMultiplier { get; init; } = 1.35f;

    public void ShowWithPulse(string text) => _pulse.Start(Pulse(text));

    protected override void OnGone() => _pulse.Stop();

    private Routine Pulse(string text)
    {
        yield return Wait.Seconds(ScaleDelay);
        for (var time = 0f; time < ScaleTime; time += Clock.Delta)
        {
            Scale(time / ScaleTime);
            yield return Wait.Frame;
        }
        // The text changes between growing and shrinking, when the label is at its largest.
        Label.Text = text;
        for (var time = 0f; time < ScaleTime; time += Clock.Delta)
        {
            Scale(1 - time / ScaleTime);
            yield return Wait.Frame;
        }
        // The loop ends before the share reaches exactly 0, so the normal size is set here.
        Scale(0);
    }

    private void Scale(float share) => Label.Transform.LocalScale = new(float.Lerp(1, ScaleMultiplier, share));
}
