/*
 * Shows the two badges that accompany a skill button: the energy for flying and a temporary
 * improvement. Both appear when they are bound to a view model and are hidden by Disable.
 * EnergyPanel draws its state with two UiRing graphics, one for the level and one that pulses
 * while the energy is inactive, driven by a single repeating tween.
 */
namespace Korrin.UI;

/// A ring that shows the energy for flying. When it is empty, it pulses and offers to refill at once.
public sealed class EnergyPanel : ComponentViewBase<EnergyViewModel>
{
    private const float PulseSeconds = 1;
    private const float PulseScale = 1.5f;
    private Tween _sequence;

    public required UiRing Ring { get; init; }
    public required UiRing Pulse { get; init; }
    public Color ActiveColor { get; init; } = Theme.Amber;
    public Color InactiveColor { get; init; } = Theme.Danger;
    public ProcessingButtonView? ProcessingButton { get; init; }
    public SceneObject? AdsWrapper { get; init; }
    public Button? AdsButton { get; init; }

    public void SetActiveState(bool isActive)
    {
        Ring.Color = isActive ? ActiveColor : InactiveColor;
        Pulse.SceneObject.IsActive = !isActive;
        // A pulse that is already running is left alone, so repeated calls with false do not throw
        // it back to its start.
        if (isActive)
            _sequence.Stop();
        else if (!_sequence.IsRunning)
            StartPulse();
    }

    public void SetProgress(float progress) => Ring.Fill = progress;

    public void SetAdsButtonActive(bool isActive) => AdsWrapper?.IsActive = isActive;

    public void Disable()
    {
        _sequence.Stop();
        SceneObject.IsActive = false;
    }

    protected override void OnBind(EnergyViewModel model)
    {
        Show(ProcessingButton, model.WatchAdButton);
        SceneObject.IsActive = true;
        if (AdsButton is not null)
            OnClick(AdsButton, model.Press);
    }

    protected override void OnGone()
    {
        // The tween repeats without end and works on Pulse, so it must be stopped before the panel
        // goes.
        _sequence.Stop();
        base.OnGone();
    }

    /// <summary>
    /// Each round fades the ring out and scales it to 1.5, so the round has to begin by restoring
    /// its colour and size. Without that call inside the repeated sequence, later rounds would
    /// start from the faded, enlarged ring.
    /// </summary>
    private void StartPulse() =>
        _sequence = Tween
            .InTurn(
                Tween.Call(() =>
                {
                    Pulse.Color = InactiveColor;
                    Pulse.Transform.LocalScale = Vector3.One;
                }),
                Tween.Together(Tween.Fade(Pulse, 0, PulseSeconds), Tween.Scale(Pulse.Transform, new(PulseScale), PulseSeconds))
            )
            .Repeat();
}

/// A ring that fills clockwise.
public sealed class UiRing : UiGraphic
{
    private float _fill = 1;
    private float _width = 7;

    public float Fill
    {
        get => _fill;
        set => Change(ref _fill, value);
    }
    public float Width
    {
        get => _width;
        set => Change(ref _width, value);
    }

    protected override void Draw(UiPen pen)
    {
        var middle = Box.Area.Center;
        var radius = Box.Area.Size.Y / 2;
        // The dark backing is a whole circle even when Fill is 0. Its opacity is multiplied by
        // that of the ring colour, so that it fades along with the ring.
        pen.Ring(middle, radius + 2, Width + 4, Theme.Night with { A = 0.7f * Color.A });
        if (Fill > 0)
            pen.Ring(middle, radius, Width, Color, 0, Fill.Clamped01);
    }
}

/// A temporary improvement of the skill.
public sealed class ImprovementPanel : ComponentViewBase<SkillImprovementViewModel>
{
    public required Picture Icon { get; init; }
    public Vector3 WorldPosition => Icon.Transform.Position;

    public void Disable() => SceneObject.IsActive = false;

    /// The badge is shown as soon as it is bound to an improvement, until IsActive becomes false.
    protected override void OnBind(SkillImprovementViewModel model)
    {
        Follow(model.IsActive, isActive => SceneObject.IsActive = isActive);
        // Comes after Follow, so that the badge is shown even if IsActive is false at the moment
        // of binding.
        SceneObject.IsActive = true;
        Icon.Sprite = model.Icon;
    }
}
