using Utility.ValueTransitions;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Hovers: free in all directions, without gravity. Here: where to and how fast.
public sealed partial class FloatInAirMovementState : AbstractMovementState
{
    /// Slower than this, squared, is standing.
    private const float Still = 0.001f;
    private const float SmallestStick = 0.01f;

    /// Metres to the nearest foe, seen from above.
    private const float FightReached = 30;
    private const float FightLeft = 45;

    /// Level metres a second: who is faster near foes flies past them, unless he strikes.
    private const float FightPace = 6;

    /// Seconds for which he takes part after a blow or a slow moment; once the camera looks down he may dodge for longer.
    private const float StrikeSeconds = 0.2f;
    private const float DodgeSeconds = 1.5f;

    /// Seconds for which foes who have lost sight of him may find him again before the camera looks up.
    private const float PeaceSeconds = 3;

    /// The share of a sinking speed that goes ahead.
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
        if (!IsLent)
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

    /// Makes it stand still in the air.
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

    /// Ahead climbs while the camera looks up, and so does back while it looks down.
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

    /// The camera looks down on a fight, as long as there is one below and the hero takes part: who flies past sees his way.
    private void ChooseCamera()
    {
        _passingSeconds = Body.Velocity.Flat.Length() < FightPace ? 0 : _passingSeconds + Clock.Delta;
        _peaceSeconds = State.InBattle.CurrentValue ? 0 : _peaceSeconds + Clock.Delta;
        // Between two waves it stays as it is.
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

    /// The greatest speed on a way: between the two speeds, the steeper the nearer to the vertical one.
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
