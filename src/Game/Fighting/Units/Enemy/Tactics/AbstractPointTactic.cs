namespace Korrin.Units;

/// A tactic that goes to places which it chooses itself.
public abstract class AbstractPointTactic<T>(IAIController controller, T config) : AbstractBaseTactic<T>(controller, config)
    where T : IMovementTacticConfig
{
    protected bool IsPointSelected { get; set; }

    public override void OnUpdate()
    {
        if (HasTarget)
            Act(Target!);
    }

    protected abstract void Act(IUnit target);

    protected void Select(Vector3 point)
    {
        TargetPoint = AIController.AIMovement.ValidatePoint(point with { Y = Position.Y });
        IsPointSelected = true;
    }

    /// Does one step on the way to the selected point; true once it is there, or no way leads there.
    protected bool GoToPoint(IUnit target)
    {
        if (IsReachedPoint(TargetPoint))
            return true;
        TryReachPoint(target, TargetPoint);
        return !AIController.AIMovement.IsPathComplete;
    }

    /// Stays at the point and faces the target.
    protected void StandAtPoint(IUnit target)
    {
        if (GoToPoint(target))
            StopAndLookAt(target);
    }

    protected override void OnExit()
    {
        TargetPoint = Position;
        IsPointSelected = false;
    }

    /// The direction from the target to the unit, as seen from above, turned by an angle out of the range to either side.
    protected Vector3 DirectionFrom(IUnit target, Vector2 angleRange)
    {
        var direction = (Position - target.Body.Position).Flat.Normalized;
        if (angleRange.IsZero())
            return direction;
        var side = RandomServiceProvider.GetDefault().Value >= 0.5f ? 1 : -1;
        return direction.Turned(side * RandomUtility.GetRandom(angleRange));
    }
}
