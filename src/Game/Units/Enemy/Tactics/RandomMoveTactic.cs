/*
 * Moves a unit between points around its target. Act rests while the timer runs, otherwise selects
 * a point if there is none and walks until GoToPoint returns true; then it starts the next rest
 * and drops the point, so a new one is chosen afterwards.
 */
namespace Korrin.Units;

/// Goes from place to place around the target, with a rest at each.
public sealed class RandomMoveTactic(IAIController controller, RandomMoveTacticConfig config) : AbstractPointTactic<RandomMoveTacticConfig>(controller, config)
{
    private const int Tries = 20, Choices = 3;

    private double _allowedMoveTime;

    protected override void Act(IUnit target)
    {
        if (Clock.Now < _allowedMoveTime)
        {
            StopAndLookAt(target);
            return;
        }
        if (!IsPointSelected) SelectPoint(target);
        if (!GoToPoint(target)) return;
        _allowedMoveTime = Clock.Now + RandomUtility.GetRandom(Config.StayInPointDuration);
        IsPointSelected = false;
    }

    /// Where there is most room: so they spread around the target.
    private void SelectPoint(IUnit target)
    {
        var aroundTarget = new Ring(target.Body.Position with { Y = Position.Y }, Config.TargetAreasRadius);
        // The starting point serves when no candidate is found or none has room above 0. With
        // rooms of 1.5, 3 and 2 the second candidate wins.
        var (best, mostRoom) = (aroundTarget.Center + DirectionFrom(target, default) * Config.TargetAreasRadius.Y, 0f);
        for (var i = 0; i < Choices; i++)
        {
            if (!CircleAreasUtility.TryFindRandomPointInIntersectionOfRings(aroundTarget, new(Position, Config.UnitAreasRadius), out var point, Tries)) break;
            var room = AIController.AIMovement.GetRoom(point);
            if (room > mostRoom) (best, mostRoom) = (point, room);
        }
        Select(best);
    }
}
