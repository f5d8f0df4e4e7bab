using R3;

namespace Korrin.Missions;

public interface IGameplayActivityProvider
{
    ReadOnlyReactiveProperty<bool> GetIsRunningState(GameplayActivityType activityType);

    /// All activities that are running. The last one is what the player turned to last.
    IReadOnlyList<GameplayActivityType> Running { get; }
}

public interface IGameplayActivityStorage
{
    /// Also called when the player returns to an activity that is running already.
    void SetState(GameplayActivityType activityType, bool isRunning);
}

/// Knows what the player is busy with now.
public sealed class GameplayActivityAggregator : IGameplayActivityProvider, IGameplayActivityStorage
{
    private readonly Dictionary<GameplayActivityType, ReactiveProperty<bool>> _activityStates = Enum.GetValues<GameplayActivityType>()
        .ToDictionary(type => type, _ => new ReactiveProperty<bool>());

    private readonly List<GameplayActivityType> _running = [];

    public IReadOnlyList<GameplayActivityType> Running => _running;

    public ReadOnlyReactiveProperty<bool> GetIsRunningState(GameplayActivityType activityType) => _activityStates[activityType];

    public void SetState(GameplayActivityType activityType, bool isRunning)
    {
        _running.Remove(activityType);
        if (isRunning)
            _running.Add(activityType);
        _activityStates[activityType].Value = isRunning;
    }
}
