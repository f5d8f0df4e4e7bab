namespace Korrin.Units.CoreUnit;

/// Shared code for all movement on foot: turning, and the animation values.
public abstract class AbstractWalkingState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    /// Two directions count as equal if their squared distance is smaller than this.
    private const float SameDirection = 0.001f;

    /// Metres a second downwards. With less the unit loses the ground on downhill slopes.
    private const float SmallestPush = 10;

    /// How fast the animations follow a change of headway, in shares a second. Legs neither stop nor start at once.
    private const float HeadwayChange = 5;

    /// The headway at which the unit counts as held. When it runs almost straight at a wall, the remaining sideways movement is too slow to
    /// count.
    private const float LeastHeadway = 0.35f;

    private float _fallSpeed;

    /// The share of the wanted movement that succeeds; 0 at a wall.
    protected float Headway { get; private set; } = 1;
    protected bool IsHeld => Headway <= LeastHeadway;
    protected MovementStats Stats => Settings.Stats;

    /// A speed as a share of running.
    protected float ShareOfRun(float speed) => float.Share(0, Unit.Movement.MaxSpeed, speed);

    protected void TurnTo(Vector2 look, float maxDegrees)
    {
        var direction = look.ToVector3();
        if (Vector3.DistanceSquared(Body.Forward, direction) <= SameDirection || direction.IsZero())
            return;
        var body = Body.Transform;
        body.Rotation = Quaternion.TurnTowards(body.Rotation, Quaternion.Look(direction), maxDegrees);
    }

    /// Stops the animations, and on the ground also the body.
    protected void Rest(bool wantsToMove, float animatorSpeed)
    {
        if (wantsToMove || !AnimatorMovementDirection.IsZero())
            AnimatorMovementDirection = new(0, animatorSpeed);
        if (Body.Velocity != Vector3.Zero && IsGrounded)
            Body.Velocity = Vector3.Zero;
        State.RemoveMovingAttribute();
    }

    /// Degrees between the direction of view and the movement; positive to the right.
    protected static float AngleOff(Vector2 look, Vector3 velocity)
    {
        var angle = Vector3.Angle(look.ToVector3(), velocity.Flat);
        return look.Y * velocity.X - look.X * velocity.Z >= 0 ? angle : -angle;
    }

    /// Shows sideways steps up to a right angle. Beyond that the unit walks backwards.
    protected void AnimateSideways(Vector2 look, Vector3 velocity, float animatorSpeed)
    {
        var angle = AngleOff(look, velocity);
        var size = MathF.Abs(angle);
        var side = MathF.CopySign(MathF.Sin(float.Radians(size > 90 ? size - 90 : size)), angle);
        BlendMoveDirection(new Vector2(side, size > 90 ? -1 : 1).Normalized, animatorSpeed);
    }

    protected void BlendMoveDirection(Vector2 target, float animatorSpeed)
    {
        var current = AnimatorMovementDirection.Normalized;
        AnimatorMovementDirection =
            (current + (target - current) * (Stats.RotateAcceleration * Clock.Delta).Clamped01) * (animatorSpeed * Headway);
    }

    protected void SetVelocity(Vector3 velocity)
    {
        Body.Velocity = velocity;
        Body.ApplyVelocity(Clock.Delta);
    }

    /// Moves the body and presses it to the ground. Beyond an edge normal gravity applies until the unit counts as falling.
    protected void Go(Vector3 velocity)
    {
        var hasGround = Body.DetectedGroundPosition is not null;
        Body.Velocity = velocity.SetYAxis(hasGround ? -MathF.Max(SmallestPush, velocity.Length()) : _fallSpeed);
        if (!hasGround)
            Body.ApplyGravity(Clock.Delta);
        _fallSpeed = IsGrounded ? 0 : Body.Velocity.Y;

        var from = Body.Position;
        var way = velocity.Length() * Clock.Delta * Clock.Scale;
        Body.ApplyVelocity(Clock.Delta);
        var share = way > 0 ? (Vector3.Distance(from.Flat, Body.Position.Flat) / way).Clamped01 : 1;
        Headway = float.MoveTowards(Headway, share, HeadwayChange * Clock.Delta);
    }

    /// Stops pressing the body to the ground. A fall continues with its present speed.
    protected void StopPushing(float shareOfSpeed)
    {
        Body.Velocity = (Body.Velocity.Flat * shareOfSpeed).SetYAxis(_fallSpeed);
        _fallSpeed = 0;
    }

    /// Forgets where the unit wanted to go, also in the animations.
    protected void ForgetMovement()
    {
        State.MoveDirection = State.LookDirection = Vector2.Zero;
        if (Animator is null)
            return;
        AnimatorMovementSpeed = 0;
        AnimatorMovementDirection = Vector2.Zero;
        Animator.State.TurnSpeed = 0;
    }
}
