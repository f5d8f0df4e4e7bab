using Newtonsoft.Json;

namespace Korrin.UI;

/// How the screen blinks. The curve blends the colours over the duration in seconds.
public abstract record BlinkSettings
{
    public Color ShowColor { get; init; }
    public Color HideColor { get; init; }
    public Curve Curve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float Duration { get; init; }

    /// The picture stays visible between two blinks.
    public bool ImageAlwaysActive { get; init; }
    public bool Loop { get; init; }

    public Color At(float progress) => Color.Blend(HideColor, ShowColor, Curve.At(progress).Clamped01);
}

public sealed record BlinkScreenEffectSettings : BlinkSettings
{
    public Sprite? Image { get; init; }

    /// A new blink interrupts the running one.
    public bool StopActiveAction { get; init; }
}

public sealed record VignetteBlinkConfig : BlinkSettings
{
    public bool InterruptPreviousBlink { get; init; }
}

/// Fades a picture over the whole screen in and out.
public sealed class BlinkScreenEffect : SceneComponent
{
    private readonly CoroutineContainer _blinkRoutine = new();
    private BlinkSettings? _taken;
    private bool _isEnding;

    public required UiGraphic BlinkBG { get; init; }

    /// Blinks in place of `BlinkBG` when the settings name an image.
    public Picture? ImageBG { get; init; }
    public BlinkScreenEffectSettings Settings { get; set; } = new();

    /// While it is true, the blink repeats.
    [JsonIgnore]
    public bool Loop { get; set; }
    public bool IsBlinking => _blinkRoutine.IsPlaying;
    private UiGraphic Shown => Settings.Image is not null && ImageBG is { } picture ? picture : BlinkBG;

    public void SetSettings(BlinkScreenEffectSettings settings)
    {
        var before = Shown;
        Settings = settings;
        Loop = settings.Loop;
        if ((ImageBG ?? BlinkBG as Picture) is { } picture)
            picture.Sprite = settings.Image;
        if (before == Shown)
            return;
        Shown.IsOn = before.IsOn;
        before.IsOn = false;
    }

    public void Blink()
    {
        _isEnding = false;
        if (_blinkRoutine.IsPlaying)
        {
            if (!Settings.StopActiveAction)
                return;
            _blinkRoutine.Stop();
        }
        Shown.IsOn = true;
        Shown.Color = Settings.HideColor;
        _blinkRoutine.Start(CoroutineExtention.StartLerp(Settings.Duration, progress => Shown.Color = Settings.At(progress), Finish));
    }

    /// Lets the running blink finish and hides the picture afterwards.
    public void End()
    {
        Loop = false;
        _isEnding = true;
        if (!IsBlinking)
            Shown.IsOn = false;
    }

    public void ResetScreen()
    {
        Shown.Color = Settings.At(0);
        Shown.IsOn = Settings.ImageAlwaysActive;
    }

    protected override void OnEnabled()
    {
        if (_taken is null)
            Loop |= Settings.Loop;
        _taken = Settings;
        if (!IsBlinking)
            ResetScreen();
    }

    protected override void OnGone() => _blinkRoutine.Stop();

    private void Finish()
    {
        Shown.IsOn = Settings.ImageAlwaysActive && !_isEnding;
        _blinkRoutine.Stop();
        if (Loop)
            Blink();
    }
}

/// Darkens or colours the edges of its box, and leaves the middle free.
public sealed class VignetteFrame : UiGraphic
{
    private float _width = 210;

    public float Width
    {
        get => _width;
        set => Change(ref _width, value);
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        var clear = Color with { A = 0 };
        Side(area.Min, new(area.Max.X, area.Min.Y), new(0, 1));
        Side(new(area.Max.X, area.Min.Y), area.Max, new(-1, 0));
        Side(area.Max, new(area.Min.X, area.Max.Y), new(0, -1));
        Side(new(area.Min.X, area.Max.Y), area.Min, new(1, 0));

        // Draws the soft edge in bands that become more transparent inwards, because a soft shape is equally soft on all its sides.
        void Side(Vector2 from, Vector2 to, Vector2 inwards)
        {
            var (bands, width) = inwards.X == 0 ? (3, Width * 0.62f) : (16, Width);
            for (var i = 0; i < bands; i++)
            {
                var reach = inwards * width * (i + 1) / bands;
                var rect = new Rect(
                    Vector2.Min(Vector2.Min(from, to), Vector2.Min(from + reach, to + reach)),
                    Vector2.Max(Vector2.Max(from, to), Vector2.Max(from + reach, to + reach))
                );
                if (inwards.Y > 0)
                    pen.Shape(new UiShape(rect, clear) { Foot = Color with { A = Color.A / bands } });
                else if (inwards.Y < 0)
                    pen.Shape(new UiShape(rect, Color with { A = Color.A / bands }) { Foot = clear });
                else
                    pen.Shape(new UiShape(rect, Color with { A = Color.A / bands / 2 }));
            }
        }
    }
}
