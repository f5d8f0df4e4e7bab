namespace Korrin.Common.Metagame.Entities;

/// Counts towards a target, and goes on counting after reaching it.
public interface IGoal
{
    /// Counts a metric if it fits, and returns whether it did.
    bool ConsumeMetric(IGameMetric gameMetric);
    int Current { get; }
    int Target { get; }
    bool IsReached { get; }
}
