namespace Korrin.Common.Metagame.Entities;

/// Counts towards a number. It goes on counting after.
public interface IGoal
{
    /// Takes note of a deed, and answers whether it counted.
    bool ConsumeMetric(IGameMetric gameMetric);
    int Current { get; }
    int Target { get; }
    bool IsReached { get; }
}
