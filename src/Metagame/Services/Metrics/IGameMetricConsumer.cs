namespace Korrin.Common.Metagame.Services;

/// Counts what the player does.
public interface IGameMetricConsumer
{
    void ConsumeMetric(IGameMetric metric);
}
