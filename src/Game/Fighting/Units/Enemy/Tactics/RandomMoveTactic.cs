namespace Korrin.Units;

/// Walks from place to place around the target and waits at each.
public sealed class RandomMoveTactic(IAIController controller, RandomMoveTacticConfig config)
    : AbstractPointTactic<RandomMoveTacticConfig>(controller, config)
{
    private const int Tries = 20;
    private const int Choices = 5;

    /// Degrees of a gap between units around the target that count as much as one metre of free space.
    private const float GapWorth = 12;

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

    /// Chooses the place with the most free space and the largest gap. So the units surround the target from all sides.
    private void SelectPoint(IUnit target)
    {
        var aroundTarget = new Ring(target.Body.Position with { Y = Position.Y }, Config.TargetAreasRadius);
        var best = aroundTarget.Center + DirectionFrom(target, default) * Config.TargetAreasRadius.Y;
        var mostRoom = 0f;
        for (var i = 0; i < Choices; i++)
        {
            if (
                !CircleAreasUtility.TryFindRandomPointInIntersectionOfRings(
                    aroundTarget,
                    new(Position, Config.UnitAreasRadius),
                    out var point,
                    Tries
                )
            )
                break;
            var room = AIController.AIMovement.GetRoom(point) + AIController.AIMovement.GetOpenAngle(aroundTarget.Center, point) / GapWorth;
            if (room > mostRoom)
            {
                best = point;
                mostRoom = room;
            }
        }
        Select(best);
    }
}
