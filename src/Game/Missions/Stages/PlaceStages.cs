namespace Korrin.Missions;

/// Loads or leaves a location and moves the player there.
public sealed record LoadLocationStageConfig : AbstractMissionStageConfig
{
    public bool UnloadScene { get; init; }
    public required SceneId Location { get; init; }
    public PositionId? TeleportPositionId { get; init; }
    public bool AlignCamera { get; init; } = true;
    public IReadOnlyList<SceneId> LocationsToUnload { get; init; } = [];
    public override PositionId? EndsAt => TeleportPositionId;
    public override string StageName =>
        $"{(UnloadScene ? "Unload" : "Load")} location ({Location})"
        + (TeleportPositionId is { } to ? $" and teleport player to ({to})" : "");
}

public sealed class LoadLocationStage(
    LoadLocationStageConfig config,
    BaseMissionStageServicesContainer services,
    ISceneLoadService sceneLoadService
) : AbstractMissionStage<LoadLocationStageConfig>(config, services)
{
    protected override async Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        if (Config.UnloadScene)
            await sceneLoadService.UnloadAsync(Config.Location.ToString()!);
        else
            await sceneLoadService.LoadAdditiveAsync(Config.Location.ToString()!);
        if (Config.TeleportPositionId is { } to)
            await Services.RepositioningService.MoveToPositionAsync(Positions.Get(to), Config.AlignCamera);
        foreach (var location in Config.LocationsToUnload)
            await sceneLoadService.UnloadAsync(location.ToString()!);
        IsStageComplete = true;
    }

    protected override void OnEnter() { }
}

public sealed record TeleportPlayerStageConfig : AbstractMissionStageConfig
{
    public required PositionId TargetPositionId { get; init; }
    public bool AlignCamera { get; init; } = true;
    public float FadeSeconds { get; init; } = 0.4f;

    /// The scene to load; if empty, only the player is moved.
    public SceneId RequiredScene { get; init; } = new();
    public override PositionId? EndsAt => TargetPositionId;
    public override bool AsksNothing => true;
    public override string StageName => $"Teleport player to ({TargetPositionId})";
}

public sealed class TeleportPlayerStage(
    TeleportPlayerStageConfig config,
    BaseMissionStageServicesContainer services,
    ISceneLoadService sceneLoadService,
    ITeleportPlayerService teleportService
) : AbstractMissionStage<TeleportPlayerStageConfig>(config, services)
{
    protected override async Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var target = Positions.Get(Config.TargetPositionId);
        if (!string.IsNullOrEmpty(Config.RequiredScene.ToString()))
            await teleportService.TeleportToLocationAsync(Config.RequiredScene, target);
        else
        {
            var before = Player is { } player ? Places.RoomAt(player.Body.Position) : null;
            await Services.MovePlayerInTheDark(target, Config.FadeSeconds, Config.AlignCamera);
            // The player did not use the stairs: the room that was loaded by those would stay loaded, and count as the player's location.
            if (before is not null && before != Places.RoomAt(target.Position))
                await sceneLoadService.UnloadAsync(before);
        }
        IsStageComplete = true;
    }

    protected override void OnEnter() { }
}

/// Shows a place to the player for a while.
public sealed record ShowcaseCameraStageConfig : AbstractMissionStageConfig
{
    public required PositionId LookAtPositionId { get; init; }

    /// The place of the camera; null for the player's.
    public PositionId? FollowPositionId { get; init; }
    public CameraType CameraType { get; init; } = CameraType.LockCamera;
    public float DelayBeforeMove { get; init; }
    public float ShowDuration { get; init; } = 3;
    public float DelayAfterReturn { get; init; }
    public override string StageName => "Showcase camera: move to target, show object, return to player.";
}

public sealed class ShowcaseCameraStage(
    ShowcaseCameraStageConfig config,
    BaseMissionStageServicesContainer services,
    ICameraLockService cameraLockService
) : AbstractMissionStage<ShowcaseCameraStageConfig>(config, services)
{
    /// Metres around the shown place within which a character is expected, and the real seconds to wait for that figure.
    private const float FigureRadius = 8;
    private const float FigureWaitSeconds = 6;

    private readonly CoroutineContainer _sequence = new();
    private readonly List<SceneObject> _anchors = [];

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var place = Positions.Get(Config.LookAtPositionId).Position;
        foreach (var figure in Scenes.FindAll<Figure>())
            figure.IsAwaited |= Vector3.Distance(figure.Transform.Position, place) < FigureRadius;
        return Entrance.OfAll(FigureWaitSeconds);
    }

    protected override void OnEnter() => _sequence.Start(Show());

    protected override void OnExit(MissionStageProgressResponse response) => End();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        End();
        return Task.CompletedTask;
    }

    private Routine Show()
    {
        if (Config.DelayBeforeMove > 0)
            yield return Wait.Seconds(Config.DelayBeforeMove);
        Watch(true);
        if (Config.FollowPositionId is { } lens && Player is { } hero)
            TalkManners.StepAside(hero, Positions.Get(lens).Position, Positions.Get(Config.LookAtPositionId).Position);
        cameraLockService.LockCamera(
            Anchor("LookAt", Config.LookAtPositionId),
            Config.FollowPositionId is { } follow ? Anchor("Follow", follow) : null,
            Config.CameraType
        );
        if (Config.ShowDuration > 0)
            yield return Wait.Seconds(Config.ShowDuration);
        cameraLockService.FreeCamera(true);
        Watch(false);
        if (Config.DelayAfterReturn > 0)
            yield return Wait.Seconds(Config.DelayAfterReturn);
        IsStageComplete = true;
    }

    /// Blocks the hero's input while the player watches, so that the hero stays in the picture and cannot be switched.
    private void Watch(bool isOn)
    {
        MissionScreensUtility.SetActive(Services.WindowProvider, !isOn);
        if (isOn)
            HoldPlayer();
        else
            ReleasePlayer();
    }

    private Transform Anchor(string name, PositionId at)
    {
        var anchor = new SceneObject("ShowcaseCameraStage_" + name);
        anchor.Transform.Apply(Positions.Get(at));
        _anchors.Add(anchor);
        return anchor.Transform;
    }

    private void End()
    {
        _sequence.Stop();
        if (_anchors.Count > 0 && cameraLockService.IsLocked)
        {
            cameraLockService.FreeCamera(true);
            Watch(false);
        }
        _anchors.ForEach(anchor => anchor.Destroy());
        _anchors.Clear();
    }
}
