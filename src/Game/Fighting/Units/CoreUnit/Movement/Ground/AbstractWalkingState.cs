namespace Korrin.Units.CoreUnit;

/// What all ways of going on foot share: turning, and telling the animations.
public abstract class AbstractWalkingState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    /// Directions nearer than this, squared, are the same.
    private const float SameDirection = 0.001f;

    /// Metres a second downwards: less loses the ground downhill.
    private const float SmallestPush = 10;

    /// Shares a second by which the animations follow the way: legs neither stop nor start at once.
    private const float HeadwayChange = 5;

    /// The headway with which it is held: a wall run at almost straight leads aside too slowly to count.
    private const float LeastHeadway = 0.35f;

    private float _fallSpeed;

    /// How much of its way the world lets it go: 0 at a wall.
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

    /// Brings the animations to rest, and a body that stands too.
    protected void Rest(bool wantsToMove, float animatorSpeed)
    {
        if (wantsToMove || !AnimatorMovementDirection.IsZero())
            AnimatorMovementDirection = new(0, animatorSpeed);
        if (Body.Velocity != Vector3.Zero && IsGrounded)
            Body.Velocity = Vector3.Zero;
        State.RemoveMovingAttribute();
    }

    /// Degrees from where it looks to where it goes, positive to the right.
    protected static float AngleOff(Vector2 look, Vector3 velocity)
    {
        var angle = Vector3.Angle(look.ToVector3(), velocity.Flat);
        return look.Y * velocity.X - look.X * velocity.Z >= 0 ? angle : -angle;
    }

    /// Shows steps to the side as such up to a right angle; beyond, it walks backwards.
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

    /// Moves the body and presses it to the ground. Past the edge it drops like anything else until it counts as a fall.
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

    /// Lets go of the ground: a fall goes on as fast as it began.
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
