namespace Korrin.Common.Metagame.Configuration.Data.Goals;

public interface IGoalConfig
{
    /// How often the deed has to be done.
    int Target { get; }
}

public abstract class GoalConfig : IGoalConfig
{
    public int Target { get; set; }
}

/// Several goals, all to be reached.
public sealed class CompositeGoalConfig : IGoalConfig
{
    public List<IGoalConfig> Goals { get; set; } = [];
    public int Target => Goals.Sum(goal => goal.Target);
}
