namespace Korrin.Units;

/// After its first attack token it attacks repeatedly from where it stands, until something interrupts it.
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
