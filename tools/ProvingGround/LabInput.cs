using R3;

namespace Korrin.ProvingGround;

/// The player's hands.
public sealed class LabInput : IInputManager, IRotationInput, IPlayerInputActivator
{
    private readonly ReactiveProperty<bool> _isScreenTouched = new();

    public InputStates States { get; } = new(0.2f);
    public ReactiveProperty<InputData> Input { get; } = new();
    public ReadOnlyReactiveProperty<bool> IsScreenTouched => _isScreenTouched;
    public bool IsActivePlayerInput { get; set; } = true;
}
