/*
 * Steers a projectile frame by frame in one of four ways. Each OnUpdate works out the next point,
 * at most one Step away, and asks TryHitOnWay about the way there; if that reports a hit, the body
 * is not moved. The three aimed kinds also report arrival through TrySendTargetDamage, while the
 * forward kind relies on contacts along its way.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Flies straight at the target and follows its movement.
public sealed class AimProjectileMovement(ProjectileMovementConfig config, IProjectileTarget target)
    : AbstractProjectileMovement(config, target)
{
    protected override void OnUpdate()
    {
        var from = Body.Position;
        var goal = Target!.Position;
        if ((goal - from).HasLength)
        {
            var to = Vector3.MoveTowards(from, goal, Step);
            TurnTo(goal, Config.TurnToTargetSpeed);
            if (TryHitOnWay(to))
                return;
            Body.Position = to;
        }
        // Measured from the point before the move. With a Step of 0.5, a target 0.3 away is
        // reached and hit in this frame. At exactly 0.5 the body arrives now, and a target that
        // stands still is hit in the next frame by the zero-length test.
        if (Vector3.DistanceSquared(from, goal) < Step * Step || !(goal - from).HasLength)
            Projectile.TrySendTargetDamage();
    }
}

/// Flies by a place that leads round a corner, and from there straight at the target.
public sealed class DetourProjectileMovement(ProjectileMovementConfig config, IProjectileTarget target, Vector3 corner)
    : AbstractProjectileMovement(config, target)
{
    private bool _isPastCorner;

    public override void OnMoveStart()
    {
        base.OnMoveStart();
        _isPastCorner = false;
    }

    protected override void OnUpdate()
    {
        var goal = _isPastCorner ? Target!.Position : corner;
        var to = Vector3.MoveTowards(Body.Position, goal, Step);
        TurnTo(goal, Config.TurnToTargetSpeed);
        if (TryHitOnWay(to))
            return;
        Body.Position = to;
        // MoveTowards ends on the goal itself once it is within a Step. The rest of that Step is
        // not spent: with a Step of 0.5 and the corner 0.3 away, the shot moves 0.3 and heads for
        // the target in the next frame.
        if (to != goal)
            return;
        if (_isPastCorner)
            Projectile.TrySendTargetDamage();
        _isPastCorner = true;
    }
}

/// Flies straight ahead for a while, then turns to the target.
public sealed class CurvedAimProjectileMovement(ProjectileMovementConfig config, IProjectileTarget target, float divergenceDuration)
    : AbstractProjectileMovement(config, target)
{
    private float _elapsedTime;

    public override void OnMoveStart()
    {
        base.OnMoveStart();
        _elapsedTime = 0;
    }

    protected override void OnUpdate()
    {
        _elapsedTime += Clock.Delta;
        // Time is added before this test, so a duration of 0 turns from the first frame, and 0.5
        // with frames of 0.25 turns from the second.
        if (_elapsedTime >= divergenceDuration)
            TurnTo(Target!.Position, Config.TurnToTargetSpeed);
        var to = Body.Position + Body.Forward * Step;
        if (TryHitOnWay(to))
            return;
        Body.Position = to;
        // The shot follows its own direction and may never land exactly on the target, so being
        // closer than one Step counts as arrival.
        if (Vector3.Distance(to, Target!.Position) < Step)
            Projectile.TrySendTargetDamage();
    }
}

/// Flies in its own direction, and turns to the target only while the target is ahead.
public sealed class ForwardProjectileMovement(ProjectileMovementConfig config, IProjectileTarget? target, float maxRotationAngle)
    : AbstractProjectileMovement(config, target)
{
    protected override void OnUpdate()
    {
        // With a limit of 60, a target at 45 is followed and one at 60 is not. Without a target
        // the shot keeps its direction.
        if (Target is { HasTarget: true, Position: var goal } && Vector3.Angle(Body.Forward, goal - Body.Position) < maxRotationAngle)
            TurnTo(goal, Config.TurnToTargetSpeed);
        var to = Body.Position + Body.Forward * Step;
        if (!TryHitOnWay(to))
            Body.Position = to;
    }
}
