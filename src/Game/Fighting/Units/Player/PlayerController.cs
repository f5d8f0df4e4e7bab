using Korrin.UI;
using R3;

namespace Korrin.Units;

/// The player's hands: the stick moves the hero, as the camera sees it, and the buttons start skills.
public sealed class PlayerController : UnitComponent
{
    /// Seconds from the last button until a fight may go on by itself.
    private const float AutoControlDelay = 2;

    /// What a hero who fights alone does besides his blows, in turn: seconds between two of them, and metres from the enemy.
    private static readonly string[] Tricks = ["Ultimate", "Special", "Ultimate", "Gadget"];
    private const float TrickInterval = 2;
    private const float TrickReach = 4;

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
    private double _nextTrick;
    private int _tricks;

    /// Whether the hero looks where the camera looks, and walks backwards too.
    public bool AllowMoveBackward { get; init; }

    /// Nobody steers what he can't see: behind a dark picture a hero who runs on would leave the place where a scene needs him.
    private bool IsDark => _fade is { IsShown: true };

    private bool IsMovable => !IsDark && Unit is { IsActive: true, State: { DisableMovementInput: false, IsCinematicPlaying: false } };

    /// What fights for the player; none: the player has to.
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
            // Who hovers would go on flying where the stick pointed last.
            Unit.State.PureStickDirection = Unit.State.StickDirection = Vector2.Zero;
            return;
        }
        var run = Unit.Stats.Preset.Movement.RunByDefault && !Unit.HasAttribute(UnitAttributesUtility.BlockRun);
        var look = _cameraManager.PlayerCamera?.Forward ?? new(0, 1);
        var move = CameraUtility.ConvertToCameraDirection(_direction, look);
        Unit.State.PureStickDirection = _direction;
        Unit.State.StickDirection = move;

        // A blow that runs to its victim leads him until the stick is touched. Whoever lets go of the stick stands, whatever he casts.
        var hasLetGo = _direction.IsZero() && _isSteered;
        _isSteered = !_direction.IsZero();
        if (!_isSteered && !hasLetGo && Unit.HasAttribute(UnitAttributesUtility.ForceMoving))
            return;

        // Whoever may be relieved at any time is at full speed, however far the stick is pushed.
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
        // Enemies wait until a hero who has just come makes a move.
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.JustSpawned);
        if (!Unit.HasAnyAttribute(UnitAttributesUtility.InBattleAttributes))
            return false;
        if (Driver is not { } driver || driver.Data is null && !TryTeach(driver))
            return false;
        if (!_isDriven)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.GroundAccelerationDisabled);
        _isDriven = true;
        if (Unit.State.FloatInAir)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.FlightDisabled); // from up there he reaches nobody
        driver.Tick(Clock.Delta);
        if (Clock.Now >= _nextTrick && driver.Target is { IsExist: true } target && Unit.DistanceBetweenColliders(target) < TrickReach)
            TryTrick();
        return true;
    }

    private void TryTrick()
    {
        var button = Tricks[_tricks++ % Tricks.Length];
        _nextTrick = Clock.Now + TrickInterval;
        Unit.CombatManager.SkillTaskManager?.HandleEvent(button, ButtonState.Press, 0);
        Unit.CombatManager.SkillTaskManager?.HandleEvent(button, ButtonState.Release, 0);
    }

    private bool TryTeach(CompanionController driver)
    {
        driver.SetSettings(
            _autoBattleCompanions.GetCompanionModel(new(Unit.Stats.Preset.Id))?.Preset.BehaviourConfig as CompanionBehaviourConfig,
            0
        );
        driver.Initialize(0);
        return driver.Data is not null;
    }

    private void RefreshAvailableSkills() => Driver?.RefreshAvailableSkills();

    /// Gives the hero back to the player's hands.
    private void TakeOver()
    {
        if (!_isDriven)
            return;
        _isDriven = false;
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.GroundAccelerationDisabled);
        Driver!.Interrupt();
        Unit.CombatManager.ActiveSkills?.InterruptAll();
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
    }

    private void InputEvent(string action, ButtonState state, float duration)
    {
        if (Unit is not { IsActive: true, State: { DisableSkillInput: false, IsCinematicPlaying: false } })
            return;
        // While the game stands still, keys belong to the window that stopped it. What was held may still be let go.
        if ((Clock.Scale == 0 || IsDark) && state != ButtonState.Release)
            return;
        _autoControlDelay = AutoControlDelay;
        if (_isDriven)
            TakeOver();
        Unit.CombatManager.SkillTaskManager?.HandleEvent(action, state, duration);
    }

    /// Takes the stick, also while the hero can't move: what is held when that ends counts.
    private void HandleInputData(InputData inputData)
    {
        _direction = inputData.Direction;
        if (!_direction.IsZero() || inputData.IsMovementJoystickTouched)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.ControlledByJoystick);
        else
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.ControlledByJoystick);
    }
}
