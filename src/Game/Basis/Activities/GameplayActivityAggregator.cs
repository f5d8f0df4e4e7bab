using R3;

namespace Korrin.Missions;

public interface IGameplayActivityProvider
{
    ReadOnlyReactiveProperty<bool> GetIsRunningState(GameplayActivityType activityType);
}

public interface IGameplayActivityStorage
{
    void SetState(GameplayActivityType activityType, bool isRunning);
}

/// What the player is busy with now.
public sealed class GameplayActivityAggregator : IGameplayActivityProvider, IGameplayActivityStorage
{
    private readonly Dictionary<GameplayActivityType, ReactiveProperty<bool>> _activityStates = Enum.GetValues<GameplayActivityType>()
        .ToDictionary(type => type, _ => new ReactiveProperty<bool>());

    public ReadOnlyReactiveProperty<bool> GetIsRunningState(GameplayActivityType activityType) => _activityStates[activityType];

    public void SetState(GameplayActivityType activityType, bool isRunning) => _activityStates[activityType].Value = isRunning;
}
