namespace Korrin.Units;

/// Goes to the target and attacks. The enemy has an attack token.
public sealed class EnemyBehaviourAttackState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourSeriesState(controller, state, configuration)
{
    /// Seconds during which it moves away from a target that is too near. After that it attacks from where it is.
    private const float RetreatSeconds = 3;

    private double _crowdedSince = double.PositiveInfinity;

    private bool IsUnitRun => EnemyUnit.Movement.Settings.Stats.RunByDefaultAtSkill;

    protected override Routine Routine()
    {
        yield return Wait.Frame;
        if (Bot.Token is not null && CanBeginSeries)
        {
            EnemyController.LookAtTarget();
            if (GetValidSeries() is { } series)
            {
                yield return Wait.For(SeriesRoutine(series));
                yield break;
            }
        }
        Bot.TryReturnToken();
    }

    /// Whether the position is suitable for the attack. A target in a car is only followed.
    protected override bool IsInPlace()
    {
        if (ValidRangeBehaviour() && !State.Target!.HasAttribute(UnitAttributesUtility.IsOnVehicle))
            return true;
        DetectTarget(Configuration.MaxDetectRadius, changeTargets: true);
        return false;
    }

    protected override void Watch(bool changeTargets)
    {
        DetectTarget(Configuration.MaxDetectRadius, changeTargets);
        if (changeTargets)
            EnemyController.LookAtTarget();
    }

    /// Goes to the middle of its range, along the line from the target to itself.
    private bool ValidRangeBehaviour()
    {
        if (State.Target is not { IsExist: true, IsActive: true } target)
            return false;
        // Bodies that overlap count as touching.
        var room = MathF.Max(0, EnemyUnit.HorizontalDistanceToCollider(target));
        if (room >= State.KeepInRange.X)
            _crowdedSince = double.PositiveInfinity;
        else if (double.IsInfinity(_crowdedSince))
            _crowdedSince = Clock.Now;
        if (State.KeepInRange.IsBetween(room) || Clock.Now > _crowdedSince + RetreatSeconds)
        {
            _crowdedSince = double.PositiveInfinity;
            EnemyUnit.Movement.StopMove();
            return true;
        }
        var position = target.Body.Position;
        var direction = (EnemyTransform.Position - position).Flat.Normalized;
        var distance = State.KeepInRange.MedianPosition() + target.Body.Radius + EnemyUnit.Body.Radius;
        var place = position + direction * distance;
        if (EnemyController.Pursuit.TryLeap(place))
            return false;
        if (EnemyController.Pursuit.IsHopeless)
        {
            State.GiveUpTargets();
            return false;
        }
        // There is an obstacle between the target and that point. A path to the target itself leads round it.
        if (room > State.KeepInRange.Y && !EnemyController.AIMovement.IsOpen(position, place))
            place = position;
        EnemyController.AIMovement.MoveAndLook(place, position, IsUnitRun);
        return false;
    }
}
