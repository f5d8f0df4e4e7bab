/*
 * Keeps reporting a deed apart from listening for it: writers hand in a plain metric, while
 * subscribers receive a GameMetricSignal. The signal checks its metric for null when it is made,
 * not when it is read.
 */
namespace Korrin.Common.Metagame.Services;

/// Reports what the player does.
public interface IGameMetricWriter
{
    void WriteMetric(IGameMetric gameMetric);
}

public interface IGameMetricObservable
{
    void Subscribe(Action<GameMetricSignal> callback);
    void Unsubscribe(Action<GameMetricSignal> callback);
}

public sealed class GameMetricSignal
{
    public GameMetricSignal(IGameMetric gameMetric)
    {
        AssertUtils.NotNull(gameMetric, nameof(gameMetric));
        GameMetric = gameMetric;
    }

    public IGameMetric GameMetric { get; }
}
