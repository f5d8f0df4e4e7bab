/*
 * Subscribes to the game's metric signals between Initialize and Dispose, and hands the metric in
 * each signal to every registered consumer.
 */
namespace Korrin.Session;

/// Passes the player's actions on to all analytics handlers.
public sealed class GameMetricController : INeedInitialize, IDisposable
{
    private readonly IGameMetricObservable _gameMetricObservable;
    private readonly IReadOnlyList<IGameMetricConsumer> _gameMetricConsumers;

    public GameMetricController(IGameMetricObservable gameMetricObservable, IReadOnlyList<IGameMetricConsumer> gameMetricConsumers)
    {
        AssertUtils.NotNull(gameMetricObservable, nameof(gameMetricObservable));
        _gameMetricObservable = gameMetricObservable;
        _gameMetricConsumers = gameMetricConsumers;
    }

    public void Initialize() => _gameMetricObservable.Subscribe(OnMetric);

    public void Dispose() => _gameMetricObservable.Unsubscribe(OnMetric);

    private void OnMetric(GameMetricSignal signal)
    {
        // Consumers run one after another in list order, so an exception thrown by one keeps the
        // metric from those after it.
        foreach (var consumer in _gameMetricConsumers)
            consumer.ConsumeMetric(signal.GameMetric);
    }
}
