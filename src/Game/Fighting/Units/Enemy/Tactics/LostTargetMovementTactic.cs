/*
 * Selects a random point around the target on the first update that has one, and keeps it until
 * Exit even if the target moves.
 */
namespace Korrin.Units;

/// Waits somewhere around the target.
public sealed class LostTargetMovementTactic(IAIController controller, LostTargetMovementTacticConfig config)
    : AbstractPointTactic<LostTargetMovementTacticConfig>(controller, config)
{
    protected override void Act(IUnit target)
    {
        var direction = RandomServiceProvider.GetDefault().InsideUnitCircle.Normalized.OnGround;
        if (!IsPointSelected)
            Select(target.Body.Position + direction * RandomUtility.GetRandom(Config.DistanceRange));
        // Walks first, and turns only on arrival or without a path.
        StandAtPoint(target);
    }
}
