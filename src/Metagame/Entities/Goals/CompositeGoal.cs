namespace Korrin.Common.Metagame.Entities;

/// Several goals, reached when all are.
public sealed class CompositeGoal : IGoal
{
    private readonly IReadOnlyList<IGoal> _goals;

    public CompositeGoal(IReadOnlyList<IGoal> goals)
    {
        AssertUtils.NotNull(goals, nameof(goals));
        _goals = goals;
    }

    public int Current => _goals.Sum(goal => goal.Current);
    public int Target => _goals.Sum(goal => goal.Target);
    public bool IsReached => _goals.All(goal => goal.IsReached);

    public bool ConsumeMetric(IGameMetric gameMetric)
    {
        var isCounted = false;
        foreach (var goal in _goals)
            isCounted |= goal.ConsumeMetric(gameMetric);
        return isCounted;
    }
}
