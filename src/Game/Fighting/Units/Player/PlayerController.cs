using Korrin.UI;
using R3;

namespace Korrin.Units;

/// Handles the player's input: the stick moves the hero relative to the camera, and the buttons start skills.
public sealed class PlayerController : UnitComponent
{
    /// Seconds from the last button press until the hero may fight automatically.
    private const float AutoControlDelay = 2;

    private ICameraManager _cameraManager = null!;
    private IInputManager _inputManager = null!;
    private IAutoBattleManager _autoBattle = null!;
    private IAutoBattleCompanionsConfiguration _autoBattleCompanions = null!;
    private ISignalObservable _signals = null!;
    private IFadePopupService? _fade;
    private Vector2 _direction;
    private bool _isSteered;
    private float _autoControlDelay;
    private bool _isDriven;
    private bool _wasDark;

    /// Whether the hero looks in the camera's direction and can walk backwards.
    public bool AllowMoveBackward { get; init; }

    /// Input is ignored behind a black screen. Otherwise the hero could run away from the place where a scene needs him.
    private bool IsDark => _fade is { IsShown: true };

    private bool IsMovable => !IsDark && Unit is { IsActive: true, State: { DisableMovementInput: false, IsCinematicPlaying: false } };

    /// The controller for automatic fighting; null if the hero cannot fight automatically.
    private CompanionController? Driver => field ??= Find<CompanionController>();

    public void Construct(
        ICameraManager cameraManager,
        IInputManager inputManager,
        IAutoBattleManager autoBattle,
        IAutoBattleCompanionsConfiguration autoBattleCompanions,
        ISignalObservable signals,
        IFadePopupService? fade = null
    )
    {
        _cameraManager = cameraManager;
        _inputManager = inputManager;
        _autoBattle = autoBattle;
        _autoBattleCompanions = autoBattleCompanions;
        _signals = signals;
        _fade = fade;
    }

    protected override void OnEnabled()
    {
        _inputManager.States.OnSetState += InputEvent;
        _signals.Subscribe<CharacterSkillObtainedSignal>(RefreshAvailableSkills);
        _signals.Subscribe<GadgetSkillObtainedSignal>(RefreshAvailableSkills);
        WhileEnabled(_inputManager.Input.Subscribe(HandleInputData));
    }

    protected override void OnDisabled()
    {
        _inputManager.States.OnSetState -= InputEvent;
        _signals.Unsubscribe<CharacterSkillObtainedSignal>(RefreshAvailableSkills);
        _signals.Unsubscribe<GadgetSkillObtainedSignal>(RefreshAvailableSkills);
        TakeOver();
    }

    protected override void OnFrame()
    {
        _autoControlDelay -= Clock.Delta;
        if (IsDark && !_wasDark)
            Unit.Movement.StopMove();
        _wasDark = IsDark;
        if (IsMovable && TryDrive())
            return;
        TakeOver();
        if (!IsMovable)
        {
            // Reset, because a hovering hero would continue in the last stick direction.
            Unit.State.PureStickDirection = Unit.State.StickDirection = Vector2.Zero;
            return;
        }
        var run = Unit.Stats.Preset.Movement.RunByDefault && !Unit.HasAttribute(UnitAttributesUtility.BlockRun);
        var look = _cameraManager.PlayerCamera?.Forward ?? new(0, 1);
        var move = CameraUtility.ConvertToCameraDirection(_direction, look);
        Unit.State.PureStickDirection = _direction;
        Unit.State.StickDirection = move;

        // An attack that runs to its target controls the hero until the stick is moved. When the stick is released, the hero stops even
        // during a skill.
        var hasLetGo = _direction.IsZero() && _isSteered;
        _isSteered = !_direction.IsZero();
        if (!_isSteered && !hasLetGo && Unit.HasAttribute(UnitAttributesUtility.ForceMoving))
            return;

        // With automatic fighting the hero always moves at full speed, however far the stick is pushed.
        if (!_autoBattle.IsEnabled)
            move *= _direction.Length();
        if (AllowMoveBackward)
            Unit.Movement.MoveAndLook(move, look, run);
        else
            Unit.Movement.Move(move, run);
    }

    private bool TryDrive()
    {
        var restsPlayer = _autoControlDelay <= 0 && _direction.IsZero();
        if (!_autoBattle.IsEnabled || !restsPlayer)
            return false;
        // Enemies do not attack a new hero until the first movement. Automatic control counts as one.
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.JustSpawned);
        if (!Unit.HasAnyAttribute(UnitAttributesUtility.InBattleAttributes))
            return false;
        if (Driver is not { } driver || driver.Data is null && !TrySetUp(driver))
            return false;
        if (!_isDriven)
            Unit.State.Attributes.Hold(this, UnitAttributesUtility.GroundAccelerationDisabled);
        _isDriven = true;
        if (Unit.State.FloatInAir)
            Unit.State.Attributes.Hold(this, UnitAttributesUtility.FlightDisabled); // a flying hero would reach no enemy
        driver.Tick(Clock.Delta);
        return true;
    }

    private bool TrySetUp(CompanionController driver)
    {
        driver.SetSettings(
            _autoBattleCompanions.GetCompanionModel(new(Unit.Stats.Preset.Id))?.Preset.BehaviourConfig as CompanionBehaviourConfig,
            0
        );
        driver.Initialize(0);
        return driver.Data is not null;
    }

    private void RefreshAvailableSkills() => Driver?.RefreshAvailableSkills();

    /// Ends the automatic control.
    private void TakeOver()
    {
        if (!_isDriven)
            return;
        _isDriven = false;
        Unit.State.Attributes.Release(this);
        Driver!.Interrupt();
        Unit.CombatManager.ActiveSkills?.InterruptAll();
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
    }

    private void InputEvent(string action, ButtonState state, float duration)
    {
        if (Unit is not { IsActive: true, State: { DisableSkillInput: false, IsCinematicPlaying: false } })
        {
            if (state == ButtonState.Release)
                Unit.CombatManager.ActiveSkills?.HearRelease(action);
            return;
        }
        // While the game is paused, buttons belong to the open window. Releasing a button is still accepted.
        if ((Clock.Scale == 0 || IsDark) && state != ButtonState.Release)
            return;
        _autoControlDelay = AutoControlDelay;
        if (_isDriven)
            TakeOver();
        Unit.CombatManager.SkillTaskManager?.HandleEvent(action, state, duration);
    }

    /// Handles the stick, even while the hero cannot move, so that a held stick works at once afterwards.
    private void HandleInputData(InputData inputData)
    {
        _direction = inputData.Direction;
        if (!_direction.IsZero() || inputData.IsMovementJoystickTouched)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.ControlledByJoystick);
        else
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.ControlledByJoystick);
    }
}
