namespace Korrin.Units;

/// Moves away from the target and looks at it from there.
public sealed class RetreatMovementTactic(IAIController controller, RetreatMovementTacticConfig config)
    : AbstractPointTactic<RetreatMovementTacticConfig>(controller, config)
{
    protected override void Act(IUnit target)
    {
        if (!IsPointSelected)
            Select(target.Body.Position + DirectionFrom(target, Config.AngleRange) * RandomUtility.GetRandom(Config.DistanceRange));
        StandAtPoint(target);
    }
}
