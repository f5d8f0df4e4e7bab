using Utility.ValueTransitions;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Hovering: free movement in all directions without gravity. This part calculates direction and speed.
public sealed partial class FloatInAirMovementState : AbstractMovementState
{
    /// The squared speed below which the unit counts as standing.
    private const float Still = 0.001f;
    private const float SmallestStick = 0.01f;

    /// Horizontal metres to the nearest enemy: the battle camera starts within FightReached and ends beyond FightLeft.
    private const float FightReached = 30;
    private const float FightLeft = 45;

    /// Horizontal metres a second. A faster hero counts as flying past the enemies.
    private const float FightPace = 6;

    /// Seconds of fast movement after which the hero no longer takes part in the fight. While the battle camera is on, more time is
    /// allowed, so that the hero can evade.
    private const float StrikeSeconds = 0.2f;
    private const float DodgeSeconds = 1.5f;

    /// Seconds without battle after which the battle camera ends. Enemies that have lost sight of the hero may find him again in that time.
    private const float PeaceSeconds = 3;

    /// Metres a second ahead that are added while the button for sinking is held.
    private const float SinkingDrift = 0.1f;
    private const float SmoothTimeWithoutRate = 0.1f;

    private readonly FloatInAirMovementStateSettings _settings;
    private readonly IInputManager _inputs;
    private readonly ISpeedWindService _speedWindService;
    private readonly IEquipmentService? _equipmentService;
    private readonly Transform? _cameraTransform;
    private readonly string? _moveUpFamilyKey;
    private readonly string? _moveDownFamilyKey;
    private readonly string? _flightBoostFamilyKey;

    private FloatTransition _velocityTransition = null!;
    private bool _isMoveUpPressed;
    private bool _isMoveDownPressed;
    private bool _isFlightBoostPressed;
    private bool _isOverFight;
    private float _passingSeconds;
    private float _peaceSeconds;
    private Vector3 _currentSpeed;
    private float _equipmentSpeedScale = 1;
    private float _speedMultiplier;
    private float _speedMultiplierVelocity;

    public FloatInAirMovementState(
        IUnit unit,
        FloatInAirMovementStateSettings settings,
        IInputManager inputs,
        ICameraManager cameraManager,
        ISpeedWindService speedWindService,
        IEquipmentService? equipmentService
    )
        : base(unit, cameraManager)
    {
        _settings = settings;
        _inputs = inputs;
        _speedWindService = speedWindService;
        _equipmentService = equipmentService;
        AddSkill(settings.AltitudeIncreasingSkill);
        AddSkill(settings.AltitudeReductionSkill);
        AddSkill(settings.FlightBoostSkill);
        _moveUpFamilyKey = settings.AltitudeIncreasingSkill?.SkillFamily;
        _moveDownFamilyKey = settings.AltitudeReductionSkill?.SkillFamily;
        _flightBoostFamilyKey = settings.FlightBoostSkill?.SkillFamily;
        _cameraTransform = cameraManager.MainCamera?.Transform;
        _flyXKey = settings.FlyXDirectionParameterName;
        _flyYKey = settings.FlyYDirectionParameterName;
        _flyZKey = settings.FlyZDirectionParameterName;
        _windTrails = unit.Animator.Visuals.GetElementContainer(settings.WindTrailMeshElement);
    }

    private float BaseHorizontalSpeed => _settings.HorizontalSpeed * _equipmentSpeedScale * Unit.Movement.FlightSpeedScale;
    private float HorizontalSpeed => BaseHorizontalSpeed * _speedMultiplier;
    private float BaseVerticalSpeed => _settings.VerticalSpeed * _equipmentSpeedScale;

    public override void Enter()
    {
        Apply(FloatInAir);
        if (_settings.SpareBroom is { } broom)
            Unit.TakeBroom(broom);
        _equipmentSpeedScale = GetEquippedSpeedScale();
        _passingSeconds = DodgeSeconds;
        ChooseCamera();
        Unit.CombatManager.OnDamageSend += OnStrike;
        _inputs.States.OnSetState += OnButtonChangeState;
        _isMoveUpPressed = IsPressed(_moveUpFamilyKey);
        _isMoveDownPressed = IsPressed(_moveDownFamilyKey);
        _isFlightBoostPressed = IsPressed(_flightBoostFamilyKey);
        _currentSpeed = Body.Velocity;
        _speedMultiplier = 1;
        _speedMultiplierVelocity = 0;
        _velocityTransition = new(_settings.VelocityTransitionSettings with { MaxObservedValue = Unit.Settings.MaxFallSpeed });
        BeginPresentation();
    }

    public override void Exit()
    {
        if (!IsPausedBySkill)
        {
            Unit.Equipment?.BroomSlot.Unequip();
            Remove(FloatInAir);
        }
        Remove(FlightDisabled);
        Remove(Landing);
        Unit.CombatManager.OnDamageSend -= OnStrike;
        _inputs.States.OnSetState -= OnButtonChangeState;
        _isFlightBoostPressed = false;
        EndPresentation();
    }

    /// Stops the movement in the air.
    public void ResetVelocity() => _currentSpeed = _inertiaDirection = Body.Velocity = Vector3.Zero;

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        ChooseCamera();
        _speedMultiplier = float.Smooth(
            _speedMultiplier,
            _isFlightBoostPressed ? _settings.FlightBoostSpeedMultiplier : 1,
            ref _speedMultiplierVelocity,
            SmoothTime(_settings.FlightBoostChangeSpeed),
            Clock.Delta
        );

        var target = GetTargetVelocity();
        Accelerate(target);
        _currentSpeed = Body.KeepNoseFree(_currentSpeed, Clock.Delta * Clock.Scale);
        Body.Velocity = _currentSpeed;
        HandleWindTrails();
        FeedThrusters();
        TurnBody(target);
        Body.ApplyVelocity(Clock.Delta);
        UpdateAnimatorState(target);
        if (IsGrounded)
            Apply(Landing);
    }

    private void OnButtonChangeState(string buttonName, ButtonState buttonState, float duration)
    {
        var isPressed = buttonState is ButtonState.Press or ButtonState.Hold;
        if (buttonName == _moveUpFamilyKey)
            _isMoveUpPressed = isPressed;
        if (buttonName == _moveDownFamilyKey)
            _isMoveDownPressed = isPressed;
        if (buttonName == _flightBoostFamilyKey)
            _isFlightBoostPressed = isPressed;
    }

    private bool IsPressed(string? family) =>
        !string.IsNullOrEmpty(family) && _inputs.States.GetActionState(family).State is ButtonState.Press or ButtonState.Hold;

    private void Accelerate(Vector3 target)
    {
        var rate = _settings.Deceleration;
        if (target.LengthSquared() > _currentSpeed.LengthSquared())
        {
            var fastest = MathF.Max(BaseHorizontalSpeed, BaseVerticalSpeed * _settings.DescentSpeedMultiplier);
            rate = _settings.Acceleration * _settings.AccelerationBySpeedCurve.At(_currentSpeed.Length() / fastest);
        }
        var transition = _velocityTransition.GetCurrentAcceleration(Clock.Delta, Body.Velocity.Length());
        _currentSpeed = Vector3.MoveTowards(_currentSpeed, target, transition * rate * Clock.Delta);
    }

    private Vector3 GetTargetVelocity()
    {
        var velocity = GetInputVector() + GetButtonsVector();
        return velocity.AtMost(GetMaxSpeedForDirection(velocity));
    }

    /// With the camera pitched up, stick ahead means climbing. With the camera pitched down, stick back means climbing.
    private Vector3 GetInputVector() =>
        LookSteering.Tip(State.StickDirection.ToVector3() * HorizontalSpeed, State.PureStickDirection.Y * GetCameraPitchRatio());

    private float GetCameraPitchRatio() =>
        LookSteering.GetSteepness(
            _cameraTransform,
            _isOverFight ? _settings.IgnoreVerticalMovementAngleOverFight : _settings.IgnoreVerticalMovementAngle,
            _settings.AscentCameraPitchSensitivity,
            _settings.DescentCameraPitchSensitivity
        );

    private void OnStrike(DamageObject damage) => _passingSeconds = 0;

    /// Uses the battle camera, which looks down, while there is a fight below and the hero takes part in it. A hero who only flies past
    /// keeps the normal camera.
    private void ChooseCamera()
    {
        _passingSeconds = Body.Velocity.Flat.Length() < FightPace ? 0 : _passingSeconds + Clock.Delta;
        _peaceSeconds = State.InBattle.CurrentValue ? 0 : _peaceSeconds + Clock.Delta;
        // The camera does not change between two waves.
        _isOverFight =
            (State.InBattle.CurrentValue || _isOverFight && _peaceSeconds < PeaceSeconds)
            && _passingSeconds < (_isOverFight ? DodgeSeconds : StrikeSeconds)
            && (HasFoeWithin(_isOverFight ? FightLeft : FightReached) || _isOverFight && !HasFoeWithin(float.MaxValue));
        CameraManager.SetCamera(_isOverFight ? CameraType.HoverBattle : CameraType.WebSwing);
    }

    private bool HasFoeWithin(float metres)
    {
        foreach (var enemy in Unit.CombatManager.EnemyAround.InTurn())
            if (enemy.State.HasAgro && (enemy.Body.Position - Body.Position).Flat.Length() < metres)
                return true;
        return false;
    }

    private Vector3 GetButtonsVector()
    {
        if (_isMoveUpPressed == _isMoveDownPressed)
            return Vector3.Zero;
        if (_isMoveUpPressed)
            return Vector3.Up * (BaseVerticalSpeed * _settings.AscentSpeedMultiplier);
        return Vector3.Down * (BaseVerticalSpeed * _settings.DescentSpeedMultiplier) + Body.Forward.Flat.Normalized * SinkingDrift;
    }

    private float GetVerticalSpeed(float y) =>
        BaseVerticalSpeed
        * (
            y < 0 ? _settings.DescentSpeedMultiplier
            : y > 0 ? _settings.AscentSpeedMultiplier
            : 1
        );

    /// The greatest speed in a direction: between the horizontal and the vertical one, depending on how steep the direction is.
    private float GetMaxSpeedForDirection(Vector3 direction)
    {
        if (direction.LengthSquared() <= Still)
            return HorizontalSpeed;
        var y = direction.Normalized.Y;
        return float.Blend(HorizontalSpeed, GetVerticalSpeed(y), MathF.Abs(y));
    }

    private float GetEquippedSpeedScale()
    {
        if (_equipmentService is null)
            return 1;
        foreach (var entry in _settings.EquipmentSpeedScales)
            if (IsEquipmentActive(entry.EquipmentId))
                return entry.SpeedScale;
        return 1;
    }

    private bool IsEquipmentActive(EquipmentId? id) =>
        !string.IsNullOrEmpty(id)
        && (id == _equipmentService!.ActiveWand || id == _equipmentService.ActiveBroom || id == _equipmentService.ActiveBroomTrail);

    private static float SmoothTime(float rate) => rate > 0 ? 1 / rate : SmoothTimeWithoutRate;
}
