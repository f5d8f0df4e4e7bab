namespace Korrin.Common.Metagame.Entities;

/// Counts towards a number. It goes on counting after.
public interface IGoal
{
    /// True when it has counted.
    bool ConsumeMetric(IGameMetric gameMetric);
    int Current { get; }
    int Target { get; }
    bool IsReached { get; }
}
