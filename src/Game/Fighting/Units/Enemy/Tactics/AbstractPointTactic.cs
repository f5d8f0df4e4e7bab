namespace Korrin.Units;

/// A tactic that moves to points of its own choice.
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

    /// Moves one step towards the selected point. Returns true on arrival or without a path.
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

    /// The horizontal direction from the target to the unit, turned to either side by a random angle from the range.
    protected Vector3 DirectionFrom(IUnit target, Vector2 angleRange)
    {
        var direction = (Position - target.Body.Position).Flat.Normalized;
        if (angleRange.IsZero())
            return direction;
        var side = RandomServiceProvider.GetDefault().Value >= 0.5f ? 1 : -1;
        return direction.Turned(side * RandomUtility.GetRandom(angleRange));
    }
}
