/*
 * Turns input into movement and skills for the player's unit. Stick data arrives through
 * HandleInputData, which stores the direction, and OnFrame applies it each frame relative to the
 * camera. Button events go straight to the skill task manager. Construct must come before
 * enabling, since OnEnabled subscribes to the input manager.
 */
using R3;

namespace Korrin.Units;

/// The player's hands: the stick moves the hero, as the camera sees it, and the buttons start skills.
public sealed class PlayerController : UnitComponent
{
    private ICameraManager _cameraManager = null!;
    private IInputManager _inputManager = null!;
    private Vector2 _direction;

    /// Looks where the camera looks, and walks backwards too.
    public bool AllowMoveBackward { get; init; }

    private bool IsMovable => Unit is { IsActive: true, State: { DisableMovementInput: false, IsCinematicPlaying: false } };

    public void Construct(ICameraManager cameraManager, IInputManager inputManager) => (_cameraManager, _inputManager) = (cameraManager, inputManager);

    protected override void OnEnabled()
    {
        _inputManager.States.OnSetState += InputEvent;
        WhileEnabled(_inputManager.Input.Subscribe(HandleInputData));
        // Input that arrives while the unit is not yet active is stored as zero, so the current
        // value is sent once more when it wakes.
        StartRoutine(SendCurrentInput());
    }

    protected override void OnDisabled() => _inputManager.States.OnSetState -= InputEvent;

    protected override void OnFrame()
    {
        if (!IsMovable) return;
        var run = Unit.Stats.Preset.Movement.RunByDefault && !Unit.HasAttribute(UnitAttributesUtility.BlockRun);
        // Without a camera, forward is taken as (0, 1).
        var look = _cameraManager.PlayerCamera?.Forward ?? new(0, 1);
        var move = CameraUtility.ConvertToCameraDirection(_direction, look);
        (Unit.State.PureStickDirection, Unit.State.StickDirection) = (_direction, move);

        // Scales by how far the stick is pushed: at 0.5 the vector is halved. StickDirection was
        // stored before this.
        move *= _direction.Length();
        if (AllowMoveBackward) Unit.Movement.MoveAndLook(move, look, run);
        else Unit.Movement.Move(move, run);
    }

    /// What is held while the hero wakes counts.
    private Routine SendCurrentInput()
    {
        yield return Wait.Until(() => Unit.IsActive);
        HandleInputData(_inputManager.Input.Value);
    }

    private void InputEvent(string action, ButtonState state, float duration)
    {
        // Skills have their own blocking flag, so they can work while movement is blocked, and the
        // other way round.
        if (Unit is not { IsActive: true, State: { DisableSkillInput: false, IsCinematicPlaying: false } }) return;
        Unit.CombatManager.SkillTaskManager?.HandleEvent(action, state, duration);
    }

    private void HandleInputData(InputData inputData)
    {
        _direction = IsMovable ? inputData.Direction : Vector2.Zero;
        // A finger resting on the joystick counts as control even when the direction is zero.
        if (!_direction.IsZero() || inputData.IsMovementJoystickTouched) Unit.State.Attributes.TryApply(UnitAttributesUtility.ControlledByJoystick);
        else Unit.State.Attributes.TryRemove(UnitAttributesUtility.ControlledByJoystick);
    }
}
