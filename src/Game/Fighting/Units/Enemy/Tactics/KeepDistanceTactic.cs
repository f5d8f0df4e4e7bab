namespace Korrin.Units;

/// Holds a distance to the target.
public sealed class KeepDistanceTactic(IAIController controller, KeepDistanceTacticConfig config)
    : AbstractPointTactic<KeepDistanceTacticConfig>(controller, config)
{
    protected override void Act(IUnit target)
    {
        if (!IsSlowing && !(IsInRange(target, Position) && IsReachedPoint(TargetPoint)))
            TryMoveToAllowedPlace(target);
        else if (StopAndLookAt(target))
            IsSlowing = false;
    }

    /// Keeps its place, so that the next run begins with the way back there.
    protected override void OnExit() => TargetPoint = Position;

    private void TryMoveToAllowedPlace(IUnit target)
    {
        if (!IsPointSelected || !IsInRange(target, TargetPoint))
            SelectPoint(target);
        if (IsInRange(target, TargetPoint) && GoToPoint(target))
            IsPointSelected = false;
    }

    /// Chooses the nearer limit of the allowed distance.
    private void SelectPoint(IUnit target)
    {
        var direction = DirectionFrom(target, Config.AngleRange);
        var near = target.Body.Position + direction * Config.AllowedDistance.X;
        var far = target.Body.Position + direction * Config.AllowedDistance.Y;
        Select(Vector3.DistanceSquared(near, Position) < Vector3.DistanceSquared(far, Position) ? near : far);
    }

    private bool IsInRange(IUnit target, Vector3 point) => Config.AllowedDistance.IsBetween((point - target.Body.Position).Flat.Length());
}
