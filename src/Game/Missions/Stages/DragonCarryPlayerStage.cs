namespace Korrin.Missions;

/// Something large picks the player up, flies along a path and lets go.
public sealed record DragonCarryPlayerStageConfig : AbstractMissionStageConfig
{
    public required GameObjectAssetId DragonAssetId { get; init; }
    /// A template with a path, copied to the stage's position.
    public required GameObjectAssetId FlightPath { get; init; }
    public required PositionId PlayerPickupPositionId { get; init; }
    /// Shares of the path at which the player is picked up and dropped.
    public float PickupProgress { get; init; } = 0.2f;
    public float DropProgress { get; init; } = 0.8f;
    /// Metres a second.
    public float FlightSpeed { get; init; } = 10;
    /// Where the player hangs, in the dragon's space.
    public Vector3 PlayerCarryOffset { get; init; }
    public override string StageName => "Dragon carries player along spline between two points.";
}

public sealed class DragonCarryPlayerStage(DragonCarryPlayerStageConfig config, BaseMissionStageServicesContainer services) : AbstractMissionStage<DragonCarryPlayerStageConfig>(config, services)
{
    private const float FadeSeconds = 0.3f;

    private readonly CoroutineContainer _flight = new();
    private SceneObject? _path, _dragon;
    private bool _isPlayerHeld;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override void OnEnter()
    {
        SetPlayerFree(false);
        _isPlayerHeld = true;
        _flight.Start(Fly());
    }

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        return Task.CompletedTask;
    }

    private Routine Fly()
    {
        yield return Wait.For(Services.FadePopupService.ShowAsync(FadeSeconds));
        _path = SpawnObject(Config.FlightPath, Positions.Get(Config.PositionId));
        _dragon = SpawnObject(Config.DragonAssetId, Positions.Get(Config.PositionId));
        yield return Wait.For(Services.RepositioningService.MoveToPositionAsync(Positions.Get(Config.PlayerPickupPositionId), true));
        SetPlayerFree(false);
        Services.FadePopupService.HideAsync(FadeSeconds).Forget();

        var path = _path.Get<SplinePath>();
        var length = MathF.Max(path.Splines[0].Length, 0.001f);
        for (var progress = 0f; progress < 1; progress += Config.FlightSpeed * Clock.Delta / length)
        {
            if (path.TryAt(progress, out var place)) _dragon.Transform.Place = place;
            if (progress >= Config.DropProgress) Release();
            else if (progress >= Config.PickupProgress) Carry();
            yield return Wait.Frame;
        }
        Release();
        IsStageComplete = true;
    }

    private void Carry()
    {
        if (!_isPlayerHeld || Player is not { } player) return;
        player.Body.Gravity = false;
        player.Body.Transform.Place = new(_dragon!.Transform.ToWorld(Config.PlayerCarryOffset), _dragon.Transform.Rotation);
    }

    private void Release()
    {
        if (!_isPlayerHeld) return;
        _isPlayerHeld = false;
        Player?.Body.Gravity = true;
        SetPlayerFree(true);
    }

    private void Clear()
    {
        _flight.Stop();
        Release();
        if (_dragon is { IsAlive: true } dragon) Services.GameObjectFactory.Destroy(dragon);
        if (_path is { IsAlive: true } path) Services.GameObjectFactory.Destroy(path);
        (_dragon, _path) = (null, null);
    }
}
