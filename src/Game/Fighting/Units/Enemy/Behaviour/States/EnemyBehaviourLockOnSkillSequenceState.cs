namespace Korrin.Units;

/// Attacks from where it stands once it has had a turn, again and again, until something throws it off.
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
