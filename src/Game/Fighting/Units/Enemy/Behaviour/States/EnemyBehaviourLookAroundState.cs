/*
 * Each update searches for targets first, then picks a new destination if the pause is over, and
 * walks towards the current one. The pause counts from the choice of a destination, not from the
 * arrival there.
 */
namespace Korrin.Units;

/// Walks short distances and listens.
public sealed class EnemyBehaviourLookAroundState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    private double _nextWayTime;
    private Vector3? _destination;

    public override void Enter() => EnemyController.SetRandomMovementTactic(EnemyTactic.LookAround);

    public override void OnUpdate()
    {
        DetectTarget(Configuration.MaxDetectRadius, changeTargets: true);
        // A failed search clears the destination but leaves the time as it is, so the enemy gets
        // no move order now and tries again at the next update.
        if (Clock.Now >= _nextWayTime && (_destination = FindDestination()) is not null)
            _nextWayTime = Clock.Now + DrawPause();
        if (_destination is not { } destination)
            return;
        EnemyController.AIMovement.GetNextAgentPosition(destination);
        if (EnemyController.AIMovement.IsPathComplete)
            EnemyController.AIMovement.Move(destination, isRun: false);
    }

    /// <summary>
    /// A maximum of 0 or less means no pause: a new destination is then drawn at every update.
    /// </summary>
    private float DrawPause() =>
        Configuration.WanderMaxPauseDuration <= 0
            ? 0
            : RandomUtility.GetRandom(new Vector2(Configuration.WanderMinPauseDuration, Configuration.WanderMaxPauseDuration));

    private Vector3? FindDestination()
    {
        var direction = EnemyTransform.Forward;
        for (var i = 0; i < Configuration.WanderTargetRetries; i++)
        {
            // Each try bends the direction of the try before, not Forward, so later tries can turn
            // further away. With a WanderRate of 0 it keeps straight on.
            direction = (direction + RandomServiceProvider.GetDefault().InsideUnitSphere.Flat * Configuration.WanderRate).Normalized;
            var point =
                EnemyTransform.Position
                + direction * RandomUtility.GetRandom(new Vector2(Configuration.WanderMinDistance, Configuration.WanderMaxDistance));
            var map = NavMeshUtility.HumanoidMap;
            if (map.TryFindPoint(point, map.WalkerHeight * 2, NavMeshUtility.Walkable, out _))
                return point;
        }
        return null;
    }
}
