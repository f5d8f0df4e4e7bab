namespace Korrin.Units;

public sealed class RunAwayMovementTactic(IAIController controller, RunAwayMovementTacticConfig config)
    : AbstractPointTactic<RunAwayMovementTacticConfig>(controller, config)
{
    /// Metres to the next point, straight away from the target.
    private const float Step = 3;

    protected override void Act(IUnit target)
    {
        if (!IsPointSelected)
            Select(Position + DirectionFrom(target, default) * Step);
        if (GoToPoint(target))
            IsPointSelected = false;
    }
}
