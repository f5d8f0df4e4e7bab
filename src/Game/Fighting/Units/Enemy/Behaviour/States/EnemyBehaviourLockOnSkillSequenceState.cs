namespace Korrin.Units;

/// Once it has had a turn it attacks from where it stands, again and again, until something throws it off.
public sealed class EnemyBehaviourLockOnSkillSequenceState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourSeriesState(controller, state, configuration)
{
    protected override Routine Routine()
    {
        yield return Wait.Frame;
        if (CanBeginSeries && GetValidSeries() is { } series)
            yield return Wait.For(SeriesRoutine(series));
    }
}
