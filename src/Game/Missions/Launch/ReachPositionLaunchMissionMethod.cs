namespace Korrin.Missions;

public sealed record ReachPositionLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required PositionId MissionLaunchPointId { get; init; }

    /// The thing that shows the point; without one nothing does. Its id is also the name of the pool.
    public GameObjectAssetId? LaunchPointIndicatorViewId { get; init; }

    /// The task that the player reads meanwhile, with a mark that leads there; without it nobody is led.
    public LocalizationId? Objective { get; init; }

    /// The reason to go there, said on the radio.
    public LocalizationId? Reason { get; init; }
    public float MinimalAcceptDistance { get; init; } = 2.5f;

    /// Scenes from which the player need not come to the point.
    public IReadOnlyList<SceneId> AcceptedScenes { get; init; } = [];
    public override string Name => $"Reach point {MissionLaunchPointId}";
}

/// Begins the mission when the player comes to a point. Whoever is near already is taken at once; the dead must come again.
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
    ISideQuestService jobs
) : ILaunchMissionMethod
{
    /// Metres a second: whoever swings past would miss how it begins.
    private const float Hurry = 8;

    /// The same for whoever is on the way with a job: he only runs past, and stops where he wants the story to go on.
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
        if (!IsPlayerWithinAcceptDistance(point))
            await Wait.Until(() => IsPlayerOnAcceptedScene() || CanPlayerAcceptMission()).With(cancellationToken);
        await Wait.Until(() =>
                IsPlayerOnAcceptedScene() || CanPlayerAcceptMission() && IsPlayerWithinAcceptDistance(point) && HasPlayerArrived()
            )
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

    // The unit is asked for anew, because the player may change heroes on the way.
    private bool IsPlayerWithinAcceptDistance(PositionConfig point) =>
        playerProvider.Unit is { } player
        && point.IsPointReached(player.Body.Position, config.MinimalAcceptDistance * config.MinimalAcceptDistance);

    private bool HasPlayerArrived() =>
        playerProvider.Unit is { } player
        && (
            jobs.HasAcceptedMission()
                ? player.Body.Velocity.Flat.Length() < Still
                : player.State.IsOnGround || player.Body.Velocity.Length() < Hurry
        );

    /// Whoever is being talked to hears the end of that first.
    private bool CanPlayerAcceptMission() =>
        playerProvider.Unit is { State.IsDead: false } player && !player.HasAttribute(UnitAttributesUtility.Talking);

    private bool IsPlayerOnAcceptedScene() => config.AcceptedScenes.Contains(sceneLoadService.LastLoaded);
}

/// Keeps the marks on the ground where missions begin.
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
