namespace Korrin.Common.Metagame.Entities;

/// Counts metrics of one kind in the saved game.
public abstract class Goal<TMetric> : IGoal
    where TMetric : class, IGameMetric
{
    private readonly GoalState _state;

    protected Goal(int target, GoalState state)
    {
        AssertUtils.NotNull(state, nameof(state));
        Target = target;
        _state = state;
    }

    public int Current
    {
        get => _state.Current;
        private set => _state.Current = value;
    }
    public int Target { get; }
    public bool IsReached => Current >= Target;

    public bool ConsumeMetric(IGameMetric gameMetric)
    {
        if (gameMetric is not TMetric metric || !FilterMetric(metric))
            return false;
        Current += AmountOf(metric);
        return true;
    }

    protected virtual bool FilterMetric(TMetric metric) => true;

    protected virtual int AmountOf(TMetric metric) => 1;
}
