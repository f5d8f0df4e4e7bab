namespace Korrin.Units;

/// Walks from place to place around the target and waits at each.
public sealed class RandomMoveTactic(IAIController controller, RandomMoveTacticConfig config)
    : AbstractPointTactic<RandomMoveTacticConfig>(controller, config)
{
    private const int Tries = 20;

    private double _allowedMoveTime;

    protected override void Act(IUnit target)
    {
        if (Clock.Now < _allowedMoveTime)
        {
            StopAndLookAt(target);
            return;
        }
        if (!IsPointSelected)
            SelectPoint(target);
        if (!GoToPoint(target))
            return;
        _allowedMoveTime = Clock.Now + RandomUtility.GetRandom(Config.StayInPointDuration);
        IsPointSelected = false;
    }

    /// Without a place that is near enough to both, it goes to the outer edge around the target.
    private void SelectPoint(IUnit target)
    {
        var aroundTarget = new Ring(target.Body.Position with { Y = Position.Y }, Config.TargetAreasRadius);
        Select(
            CircleAreasUtility.TryFindRandomPointInIntersectionOfRings(
                aroundTarget,
                new(Position, Config.UnitAreasRadius),
                out var point,
                Tries
            )
                ? point
                : aroundTarget.Center + DirectionFrom(target, default) * Config.TargetAreasRadius.Y
        );
    }
}
