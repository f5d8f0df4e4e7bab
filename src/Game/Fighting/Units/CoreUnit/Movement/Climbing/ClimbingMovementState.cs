using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Climbs on a wall with hands and feet. At the upper edge a skill takes over.
public sealed class ClimbingMovementState : AbstractMovementState
{
    private const float LookAhead = 4;
    private const float SmallestStep = 0.01f;

    /// Metres beyond the edge of a wall where its top is searched for.
    private const float BeyondEdge = 1.2f;

    /// Metres behind the surface of the wall where its top is searched for.
    private const float BehindFace = 0.15f;

    /// Metres from the feet to above the raised hands.
    private const float Reaching = 1.7f;

    /// Degrees below which a surface counts as a roof.
    private const float RoofAngle = 30;
    private const float SettleSeconds = 1;

    /// The least share of the wanted movement. With less an obstacle holds the body at a shoulder or the head, and it moves around the
    /// obstacle.
    private const float LeastHeadway = 0.2f;

    private readonly ClimbMoveStateSettings _settings;
    private readonly Dictionary<string, Action> _animatorActions = [];
    private IKPositionConstraint? _lookConstraint;
    private bool _isResting;
    private bool _isHeld;

    public ClimbingMovementState(IUnit unit, ICameraManager cameraManager, ClimbMoveStateSettings settings)
        : base(unit, cameraManager)
    {
        _settings = settings;
        foreach (var (limb, name) in settings.AttachEvents)
            _animatorActions.Add(name!, () => AttachBonePosition(limb, settings.AttachDuration));
        foreach (var (limb, name) in settings.FreeEvents)
            _animatorActions.Add(name!, () => Ik.GetPosition(limb).SetWeight(0, settings.FreeDuration));
        AddSkill(settings.ClimbOnRoofSkill);
        AddSkill(settings.ClimbOnSurfaceSkill);
    }

    /// The inverse kinematics. Every climbing unit has one.
    private IUnitIK Ik => Animator.Visuals.GetOrCreateIk()!;

    /// Whether a skill is moving the body over the edge. Afterwards the body stands upright or is on the next wall.
    private bool IsClimbingOver => Unit.CombatManager.ActiveSkills?.RunningSkill is ClimbOnRoofSkill or ClimbOnSurfaceSkill;

    public override void Enter()
    {
        Body.Gravity = false;
        Animator.State.IsClimbing = true;
        Ik.Enable = true;
        _lookConstraint = Ik.LookDirection;
        _lookConstraint.SetWeight(0);
        Animator.AnimationEvent += HandleAnimatorEvent;
        CameraManager.SetCamera(CameraType.GameClimb);
        _isResting = _isHeld = false;
    }

    public override void Exit()
    {
        Animator.AnimationEvent -= HandleAnimatorEvent;
        if (IsClimbingOver)
            return;
        Unit.LetGoOfWall();
        Ik.Enable = false;
        _lookConstraint?.SetWeight(0);
        Ik.FreeAllPositions();
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var wasResting = _isResting;
        _isResting = speed == 0 || lookDirection.IsZero();
        Animator.State.ClimbSpeed = _isResting ? 0 : MathF.Min(speed, 1);
        if (!_isResting)
        {
            if (wasResting)
                Ik.FreeAllPositions();
            Body.Velocity = GetVelocity(speed * _settings.SpeedScale, lookDirection.ToVector3());
            var (from, way) = (Body.Position, Body.Velocity.Length() * Clock.Delta * Clock.Scale);
            Body.ApplyVelocity(Clock.Delta);
            _isHeld = Vector3.Distance(from, Body.Position) < way * LeastHeadway;
            return;
        }
        Body.Velocity = Vector3.Zero;
        // A climbing unit without a wall was moved by another system.
        if (!Unit.Detector.HasWallUnderBody(out _, 0))
            StopClimbing("not found wall under body");
        if (wasResting)
            return;
        AttachBonePosition(Limb.LeftFoot, SettleSeconds);
        AttachBonePosition(Limb.LeftHand, SettleSeconds);
        AttachBonePosition(Limb.RightFoot, SettleSeconds);
        AttachBonePosition(Limb.RightHand, SettleSeconds);
    }

    private Vector3 GetVelocity(float speed, Vector3 direction)
    {
        if (!Unit.Detector.HasWallUnderBody(out var wall, 0))
        {
            Remove(FacingToWall);
            return StopClimbing("not found wall under body");
        }
        Apply(FacingToWall);

        // Turns the direction from the ground on to the wall, so that ahead becomes up.
        var toWall = Quaternion.Between(wall.Normal, Vector3.Down);
        var way = toWall * direction;
        _lookConstraint?.SetPosition(Body.Position + way * LookAhead);
        if (way.Y < 0 && Body.IsGrounded)
            return StopClimbing("ground below");
        var pull = toWall * Vector3.Down * Vector3.Distance(wall.Point, Body.Position);

        if (Unit.Detector.HasEdgeForwardWhileClimbing(out var edge))
        {
            var step = (Quaternion.Between(wall.Normal, Vector3.Up) * (edge.Point - wall.Point)).Y;
            if (MathF.Abs(step) > _settings.MaxClimbEdgeHeight)
            {
                // If the wall continues this far behind, there is a ledge in front of it to stand on.
                if (step > 0 || way.Y < 0 || !HasWayOver(wall, out var ledge))
                    return StopClimbing($"high edge {MathF.Abs(step)}, {wall.Collider!.SceneObject.Name}");
                ClimbOver(ledge);
            }
            else if (MathF.Abs(step) > SmallestStep)
                pull = toWall * Vector3.Up * (step * _settings.StepSpeed);
        }
        else
        {
            // A cornice also blocks the way, but is not the end of the wall.
            if (HasWayOver(wall, out var top))
                ClimbOver(top);
            else if (Unit.Detector.HasWallForwardClimbing(out var blocker))
                return StopClimbing($"wall forward {blocker.Collider!.SceneObject.Name}");
        }

        var body = Body.Transform;
        body.Rotation = Quaternion.TurnTowards(
            body.Rotation,
            Quaternion.Look(way, wall.Normal),
            Settings.Stats.RotateClimbAcceleration * Clock.Delta
        );
        // Climbing on would put the head into the ceiling.
        if (Body.Forward.Y > 0 && MovementUtility.IsBelowCeiling(Body.ColliderCenter, wall, Reaching))
            return pull + Body.Forward.Flat * speed;
        return (_isHeld ? wall.Normal * speed : pull) + Body.Forward * speed;
    }

    /// Whether the wall ends at an edge that the unit can climb over: to a roof, or round a corner to the next side of the house.
    private bool HasWayOver(in Hit wall, out Hit top)
    {
        if (Unit.Detector.HasSurfaceUnderEdge(out top, wall.Point))
            return true;
        var beyond = wall.Point - Body.Position + Body.Forward * BeyondEdge - wall.Normal * BehindFace;
        return Unit.Detector.HasSurface(out top, beyond, -Body.Forward, BeyondEdge);
    }

    /// Starts the skill that climbs over the edge. The target is passed as an argument, because several units may share the model.
    private void ClimbOver(Hit top)
    {
        var up = Body.Transform.Up;
        var edge = top.Point + (Body.Position - top.Point).Along(up);
        var isRoof = Vector3.Angle(Vector3.Up, top.Normal) <= RoofAngle;
        var model = isRoof ? _settings.ClimbOnRoofSkill : _settings.ClimbOnSurfaceSkill;
        var skill = model is null ? null : Unit.CombatManager.ActiveSkills?.Get(model);
        skill?.Use(ButtonState.None, isRoof ? [edge, top] : [edge, top, _settings.AttachEvents, _settings.FreeEvents]);
    }

    private Vector3 StopClimbing(string reason)
    {
        DevLogs.Log($"Stop climb reason: {reason}");
        Remove(Climbing);
        return Vector3.Zero;
    }

    private void AttachBonePosition(Limb limb, float duration)
    {
        var constraint = Ik.GetPosition(limb);
        constraint.SetWeight(_settings.IkPower, duration);
        constraint.SetPosition(Unit.Detector.ClimbBonePosition(limb));
    }

    private void HandleAnimatorEvent(string eventName)
    {
        if (_animatorActions.TryGetValue(eventName, out var action))
            action();
    }
}
