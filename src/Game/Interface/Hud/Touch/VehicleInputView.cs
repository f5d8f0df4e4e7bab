/*
 * Turns held touch panels into a driving direction and shows the car's speed on a label and two
 * rings. In each late frame the view writes the direction into its view model, while the brake and
 * the exit button are passed on through the bindings made in OnBind. Speed travels the other way,
 * from the view model to the gauge, scaled by the latest top speed.
 */
using R3;

namespace Korrin.UI;

public sealed class VehicleInputViewModel : ComponentViewModelBase
{
    public ReactiveProperty<float> VehicleMaxSpeed { get; } = new();
    public ReactiveProperty<int> VehicleSpeed { get; } = new();

    /// X steers to the right, Y drives ahead.
    public ReactiveProperty<Vector2> Direction { get; } = new();
    public ReactiveProperty<bool> IsBreak { get; } = new();
    public IActionCommand LeaveCar { get; } = new ActionCommand();
}

/// Pedals and wheel for touch screens, and the car's speed.
public sealed class VehicleInputView : ComponentViewBase<VehicleInputViewModel>
{
    private const string SpeedPostfix = "<size=48px> mph";

    /// The share of the gauge that the top speed fills.
    private const float GaugeShare = 0.5f;
    /// <summary>
    /// OnBind keeps this at 1 or more, so ShowSpeed never divides by zero.
    /// </summary>
    private float _maxSpeed = 1;
    /// <summary>
    /// Starts at -1 so that a first speed of 0 counts as a change and is drawn.
    /// </summary>
    private int _vehicleSpeed = -1;

    public required HoldPanel ForwardPanel { get; init; }
    public required HoldPanel ReversePanel { get; init; }
    public required HoldPanel BreakPanel { get; init; }
    public required HoldPanel LeftPanel { get; init; }
    public required HoldPanel RightPanel { get; init; }
    public required Label Speed { get; init; }
    public required UiRing SpeedometerGreen { get; init; }
    public required UiRing SpeedometerWhite { get; init; }
    public required Button LeftButton { get; init; }

    /// <summary>
    /// Holding both sides cancels out: 1 - 1 = 0.
    /// </summary>
    public float GetHorizontal() => (RightPanel.IsHold.Value ? 1 : 0) - (LeftPanel.IsHold.Value ? 1 : 0);

    /// <summary>
    /// Forward wins when both pedals are held; they do not cancel out as the steering does.
    /// </summary>
    public float GetVertical() =>
        ForwardPanel.IsHold.Value ? 1
        : ReversePanel.IsHold.Value ? -1
        : 0;

    protected override void OnBind(VehicleInputViewModel model)
    {
        Follow(model.VehicleMaxSpeed, speed => _maxSpeed = MathF.Max(1, speed));
        Follow(model.VehicleSpeed, ShowSpeed);
        Follow(BreakPanel.IsHold, isHeld => model.IsBreak.Value = isHeld);
        OnClick(LeftButton, model.LeaveCar);
    }

    protected override void OnLateFrame() => ViewModel?.Direction.Value = new(GetHorizontal(), GetVertical());

    private void ShowSpeed(int speed)
    {
        if (speed == _vehicleSpeed)
            return;
        _vehicleSpeed = speed;
        Speed.SetText(speed, null, SpeedPostfix);
        // With a top speed of 120, a speed of 60 fills 60 * 0.5 / 120 = 0.25 of the ring, and 120
        // fills 0.5.
        SpeedometerGreen.Fill = SpeedometerWhite.Fill = speed * GaugeShare / _maxSpeed;
    }
}
