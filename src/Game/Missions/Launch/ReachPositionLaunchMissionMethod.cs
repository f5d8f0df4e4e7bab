namespace Korrin.Missions;

public sealed record ReachPositionLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required PositionId MissionLaunchPointId { get; init; }

    /// The object that marks the point; null for none. Its id is also the name of the pool.
    public GameObjectAssetId? LaunchPointIndicatorViewId { get; init; }

    /// The task that is shown meanwhile, with a mark that leads to the point; null shows neither.
    public LocalizationId? Objective { get; init; }

    /// The reason to go there, as a radio message.
    public LocalizationId? Reason { get; init; }
    public float MinimalAcceptDistance { get; init; } = 2.5f;

    /// If the player is in one of these scenes, they need not come to the point.
    public IReadOnlyList<SceneId> AcceptedScenes { get; init; } = [];
    public override string Name => $"Reach point {MissionLaunchPointId}";
}

/// Starts the mission when the player comes to a point and has nothing else in hand. A player who is there already starts it at once.
public sealed class ReachPositionLaunchMissionMethod(
    ReachPositionLaunchMissionMethodConfig config,
    IPositionSetProvider missionPointProvider,
    IPlayerProvider playerProvider,
    LaunchStands stands,
    ISceneLoadService sceneLoadService,
    IPointsOfInterestStorage points,
    IMissionObjectivePresenterProvider objectives,
    IUiNotificationService notifications,
    GoalView view,
    MissionCalls calls,
    ISideQuestService jobs,
    IHeroHands hands
) : ILaunchMissionMethod
{
    /// Metres a second. A player who swings past faster than this does not start the mission, because they would miss its beginning.
    private const float Hurry = 8;

    /// Metres a second up to which the mission starts while a side mission is running: then the player may only be running past, and has to
    /// stop at the point to continue the story. During a fight, which may be that of the side mission, even a stop does not count.
    private const float Still = 1;

    private readonly TaskMark _mark = new(
        GameplayActivityType.MainQuests,
        config.Objective,
        points,
        objectives.Get(GameplayActivityType.MainQuests),
        notifications,
        playerProvider,
        view
    );
    private PoolableGameObject? _stand;

    public async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        await DestroyAsync(cancellationToken);
        await playerProvider.GetPlayerAsync(cancellationToken);
        var point = missionPointProvider.Get(config.MissionLaunchPointId);
        if (IsPlayerOnAcceptedScene())
            return;
        if (config.LaunchPointIndicatorViewId is { } view)
            _stand = await stands.Show(view, point);
        _mark.Show(
            config.Objective is not null,
            () => new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(point.Position), IndicatorType.ReachPoint)
        );
        calls.CallAsync(config.Reason, cancellationToken).Forget();
        await Wait.Until(() => IsPlayerOnAcceptedScene() || hands.AreFree && IsPlayerWithinAcceptDistance(point) && HasPlayerArrived())
            .With(cancellationToken);
        await Wait.Frame.With(cancellationToken);
    }

    public Task DestroyAsync(CancellationToken cancellationToken)
    {
        _mark.Hide();
        var shown = _stand;
        _stand = null;
        return shown is { IsAlive: true } ? shown.ReturnAsync() : Task.CompletedTask;
    }

    // The unit is read again each time, because the player may change heroes meanwhile.
    private bool IsPlayerWithinAcceptDistance(PositionConfig point) =>
        playerProvider.Unit is { } player
        && point.IsPointReached(player.Body.Position, config.MinimalAcceptDistance * config.MinimalAcceptDistance);

    private bool HasPlayerArrived() =>
        playerProvider.Unit is { } player
        && (
            jobs.HasAcceptedMission()
                ? !player.State.InBattle.CurrentValue && player.Body.Velocity.Flat.Length() < Still
                : player.State.IsOnGround || player.Body.Velocity.Length() < Hurry
        );

    private bool IsPlayerOnAcceptedScene() => config.AcceptedScenes.Contains(sceneLoadService.LastLoaded);
}

/// Shows the marks on the ground where missions begin, and reuses them.
public sealed class LaunchStands(IAsyncPoolStorage poolStorage, IAsyncPoolFactory poolFactory)
{
    public Task<PoolableGameObject?> Show(GameObjectAssetId view, PositionConfig at)
    {
        var tag = view.ToString()!;
        if (!poolStorage.TryGet<PoolableGameObject>(tag, out var pool))
            poolStorage.Add<PoolableGameObject>(pool = poolFactory.CreatePool<PoolableGameObject>(tag, view, injectDependency: true), tag);
        return pool.GetInstanceAsync<PoolableGameObject>(at.Position, at.Rotation);
    }
}
