namespace Korrin.World;

/// Lets an enemy come out of an object. No other enemy comes until this one is gone.
public sealed record SpawnEnemyActionConfig(UnitPreset Preset, SceneObject RootObject, float DespawnDistance) : IInteractableActionConfig
{
    /// Metres from the influencer at which the enemy appears, on the side the camera looks to; 0 means where the root object stands.
    public float Ahead { get; init; }
}

public sealed class SpawnEnemyAction(
    SpawnEnemyActionConfig config,
    IUnitFactory unitFactory,
    IBotsBrainConfigStorage botsBrainConfigStorage,
    IBotsBrainProvider botsBrainProvider,
    IBotsBrainFactory botsBrainFactory,
    IPlayerProvider playerProvider
) : InstantInteractableAction
{
    /// How far to the right an enemy appears ahead of the influencer, who would hide the enemy otherwise.
    private const float Aside = 0.6f;
    private const float OffPath = 1.5f; // metres

    private readonly LonelyEnemy _enemy = new(
        new(unitFactory, botsBrainConfigStorage, botsBrainProvider, botsBrainFactory),
        playerProvider
    );

    public override void Dispose() => _enemy.Dispose();

    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        if (_enemy.Unit is not null)
            return;
        if (config.Ahead > 0 && influencer is not null && Graphics.MainCamera is { } camera)
        {
            var way = (camera.Transform.Forward.Flat.Normalized + camera.Transform.Right * Aside).Flat.Normalized;
            if (Navigation.TryFindPoint(influencer.Body.Position + way * config.Ahead, OffPath, Areas.All, out var free))
                config.RootObject.Transform.Place = new(free, Quaternion.Look(-way));
        }
        _enemy.Spawn(config.Preset, config.RootObject, config.DespawnDistance);
    }
}

/// Starts a fight at the interactable, as a mission of its own. Once it is won, there is no other one until the interaction is set up
/// again.
public sealed record SpawnFightWaveActionConfig(FightWaveSetConfig WaveSetConfig) : IInteractableActionConfig
{
    /// Whether the next actions wait until the fight is won.
    public bool WaitForClear { get; init; } = true;
    public IBotsBrainConfig? BotsBrainConfig { get; init; }
    public GameplayActivityType ActivityType { get; init; } = GameplayActivityType.Encounter;
}

public sealed class SpawnFightWaveAction(SpawnFightWaveActionConfig config, IMissionWrapperFactory missionWrapperFactory)
    : LastingInteractableAction
{
    private IMissionWrapper? _mission;

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        if (_mission is not null)
            return;
        var mission = _mission = missionWrapperFactory.CreateFight(
            interactable.Target,
            config.WaveSetConfig,
            config.BotsBrainConfig,
            config.ActivityType
        );
        var fight = Fight(mission);
        if (!config.WaitForClear)
            fight.Forget();
        else if (!await fight)
            throw new OperationCanceledException("The fight was lost.");
    }

    public override void Dispose()
    {
        _mission?.ClearAsync(MissionClearReason.Restart).Forget();
        _mission = null;
    }

    /// Whether the player has won. After a defeat or an error the fight can be started again.
    private async Task<bool> Fight(IMissionWrapper mission)
    {
        // The defeated enemies stay for a while. The next actions don't wait for that, because the player may quit meanwhile.
        var end = new TaskCompletionSource<bool>();
        mission.OnResponseHandled += response => end.TrySetResult(response.IsSuccess);
        try
        {
            var isWon = await await Task.WhenAny(end.Task, RunToEnd());
            if (!isWon && _mission == mission)
                _mission = null;
            return isWon;
        }
        catch when (_mission == mission)
        {
            Dispose(); // otherwise it would count as won the next time
            throw;
        }

        // A run that was cleared from outside has no response.
        async Task<bool> RunToEnd()
        {
            await mission.RestartAsync();
            return false;
        }
    }
}

/// Places cash that the player can pick up.
public sealed record SpawnRewardActionConfig(int RewardAmount) : IInteractableActionConfig
{
    /// The place of the cash; null means the interactable's own.
    public Transform? SpawnPosition { get; init; }

    /// Seconds until the cash appears. It is the player's from the beginning, whether or not the game goes on.
    public float Delay { get; init; }
}

public sealed class SpawnRewardAction(SpawnRewardActionConfig config, IRewardSpawner rewardSpawner) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) =>
        rewardSpawner.SpawnRewardAtPosition(
            config.SpawnPosition?.Position ?? interactable.PositionProvider.PurePosition,
            config.RewardAmount,
            delay: config.Delay
        );
}
