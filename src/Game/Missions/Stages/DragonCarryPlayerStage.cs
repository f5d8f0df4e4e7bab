namespace Korrin.Missions;

/// A flight: a dragon picks the player up, flies along a path and lets go.
public sealed record DragonCarryPlayerStageConfig : AbstractMissionStageConfig
{
    public required GameObjectAssetId DragonAssetId { get; init; }

    /// A template with a path, copied to the stage's position.
    public required GameObjectAssetId FlightPath { get; init; }
    public required PositionId PlayerPickupPositionId { get; init; }

    /// The shares of the path at which the player is picked up and dropped.
    public float PickupProgress { get; init; } = 0.2f;
    public float DropProgress { get; init; } = 0.8f;

    /// Metres a second.
    public float FlightSpeed { get; init; } = 10;

    /// The name of the dragon's part that carries the player; without such a part the dragon itself does.
    public string PlayerAttachPointName { get; init; } = "PlayerAttachPoint";

    /// The player's position relative to that part, and the rotation in degrees.
    public Vector3 PlayerCarryOffset { get; init; }
    public Vector3 PlayerCarryRotation { get; init; }

    /// The camera's position relative to the dragon.
    public Vector3 ViewOffset { get; init; } = new(9, 2, 8);

    /// Seconds: before the flight, for pulling the player up, after the pickup, and before the drop.
    public float DelayBeforeFlight { get; init; }
    public float PickupLerpDuration { get; init; } = 0.2f;
    public float DelayAfterPickup { get; init; } = 0.15f;
    public float DropDelay { get; init; } = 0.15f;

    /// Seconds after the dragon has left.
    public float DelayAfterDrop { get; init; }

    /// Real seconds of darkness before and after the player is moved to the pickup place.
    public float FadeDelayBeforeTeleport { get; init; } = 0.2f;
    public float FadeDelayAfterTeleport { get; init; } = 0.2f;

    /// Whether the flight ends with a dark screen, so that the landing is not visible. The next stage then has to light it again.
    public bool EndsInTheDark { get; init; }

    /// Triggers of the dragon's animator; without one the present animation stays.
    public string? ApproachTrigger { get; init; }
    public string? PickupTrigger { get; init; }
    public string? CarryTrigger { get; init; }
    public string? DropTrigger { get; init; }
    public override string StageName => "Dragon carries player along spline between two points.";
}

public sealed class DragonCarryPlayerStage(
    DragonCarryPlayerStageConfig config,
    BaseMissionStageServicesContainer services,
    ICameraLockService cameraLock
) : AbstractMissionStage<DragonCarryPlayerStageConfig>(config, services)
{
    private const float FadeSeconds = 0.3f;
    private const string Carried = "Carried";

    private readonly CoroutineContainer _flight = new();
    private readonly CoroutineContainer _landing = new();
    private SceneObject? _path;
    private SceneObject? _dragon;
    private Transform _attachPoint = null!;
    private bool _isPlayerHeld;
    private bool _isPlayerAttached;
    private bool _isSkipped;
    private bool _areWindowsAway;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    private Place CarryPlace =>
        new(_attachPoint.ToWorld(Config.PlayerCarryOffset), _attachPoint.Rotation * Quaternion.Angles(Config.PlayerCarryRotation));

    protected override void OnEnter() => _flight.Start(Fly());

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        return Task.CompletedTask;
    }

    private Routine Fly()
    {
        Hold();
        yield return Wait.For(Services.FadePopupService.ShowAsync(FadeSeconds));
        _path = SpawnObject(Config.FlightPath, Positions.Get(Config.PositionId));
        _dragon = SpawnObject(Config.DragonAssetId, Positions.Get(Config.PositionId));
        _attachPoint = FindAttachPoint(_dragon);
        PutDragon(0);
        yield return Wait.RealSeconds(Config.FadeDelayBeforeTeleport);
        yield return Wait.For(Services.RepositioningService.MoveToPositionAsync(Positions.Get(Config.PlayerPickupPositionId), true));
        FaceDragon();
        cameraLock.LockCamera(_dragon.Transform, null, CameraType.LockCamera);
        var eye = new SceneObject("View", _dragon.Transform);
        eye.Transform.LocalPosition = Config.ViewOffset;
        yield return Wait.RealSeconds(Config.FadeDelayAfterTeleport);
        Services.FadePopupService.HideAsync(FadeSeconds).Forget();
        _landing.Start(LandWhenAsked());
        yield return Wait.Seconds(Config.DelayBeforeFlight);

        Act(Config.ApproachTrigger);
        yield return Wait.For(MoveDragon(0, Config.PickupProgress));
        Act(Config.PickupTrigger);
        yield return Wait.For(DrawUp());
        cameraLock.LockCamera(_dragon.Transform, eye.Transform, CameraType.LockCamera);
        yield return Wait.Seconds(Config.DelayAfterPickup);
        Act(Config.CarryTrigger);
        yield return Wait.For(MoveDragon(Config.PickupProgress, Config.DropProgress));
        Act(Config.DropTrigger);
        yield return Wait.Seconds(Config.DropDelay);
        if (_isSkipped)
            yield break; // the skip has darkened the screen, and also lands the player
        _landing.Stop();
        if (Config.EndsInTheDark)
            yield return Wait.For(Services.FadePopupService.ShowAsync(FadeSeconds));
        Release();
        yield return Wait.For(MoveDragon(Config.DropProgress, 1, shrinks: true));
        if (Config.DelayAfterDrop > 0)
            yield return Wait.Seconds(Config.DelayAfterDrop);
        IsStageComplete = true;
    }

    /// A player who skips the flight is on the ground below its end when the screen becomes light.
    private Routine LandWhenAsked()
    {
        using (var key = new SkipKey(Services.WindowProvider, Seconds(0, Config.DropProgress)))
            while (!key.IsPressed())
                yield return Wait.Frame;
        _isSkipped = true;
        yield return Wait.For(Services.FadePopupService.ShowAsync(FadeSeconds));
        _flight.Stop();
        _isPlayerAttached = true;
        PutDragon(Config.DropProgress);
        _dragon!.IsActive = false;
        Release();
        if (Player is { Body: var body })
            body.Transform.Place = Place.Facing(Ground.At(body.Position, 0, Ground.AnyDepth), body.Forward.Flat);
        if (!Config.EndsInTheDark)
            yield return Wait.For(Services.FadePopupService.HideAsync(FadeSeconds));
        IsStageComplete = true;
    }

    private Transform FindAttachPoint(SceneObject dragon) => dragon.Transform.FindNamed(Config.PlayerAttachPointName) ?? dragon.Transform;

    /// Moves the dragon along a part of its path, with a soft start and end.
    private Routine MoveDragon(float from, float to, bool shrinks = false)
    {
        var seconds = Seconds(from, to);
        var size = _dragon!.Transform.LocalScale;
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            var share = time / seconds;
            PutDragon(float.Lerp(from, to, share * share * (3 - 2 * share)));
            if (shrinks)
                _dragon.Transform.LocalScale = size * (1 - share);
            yield return Wait.Frame;
        }
        PutDragon(to);
        if (shrinks)
            _dragon.IsActive = false;
    }

    private float Seconds(float from, float to) =>
        Config.FlightSpeed <= 0
            ? 0
            : MathF.Abs(to - from) * MathF.Max(_path!.Get<SplinePath>().Splines[0].Length, 0.001f) / Config.FlightSpeed;

    private void PutDragon(float progress)
    {
        if (_path!.Get<SplinePath>().TryAt(progress, out var place))
            _dragon!.Transform.Place = place;
        if (_isPlayerAttached)
            Player?.Body.Transform.Place = CarryPlace;
    }

    /// Turns the player towards the dragon, so that it is visible.
    private void FaceDragon()
    {
        if (Player is { Body: var body } && (_dragon!.Transform.Position - body.Position).Flat is { HasLength: true } way)
            body.Transform.Rotation = Quaternion.Look(way);
    }

    private Routine DrawUp()
    {
        if (Player is not { } player)
            yield break;
        player.Body.Gravity = false;
        player.Animator.SetTrigger(Carried, 0);
        var from = player.Body.Transform.Place;
        for (var time = 0f; time < Config.PickupLerpDuration; time += Clock.Delta)
        {
            var share = Ease.QuadInOut.At(time / Config.PickupLerpDuration);
            player.Body.Transform.Place = new(
                Vector3.Lerp(from.Position, CarryPlace.Position, share),
                Quaternion.Slerp(from.Rotation, CarryPlace.Rotation, share)
            );
            yield return Wait.Frame;
        }
        _isPlayerAttached = true;
        player.Body.Transform.Place = CarryPlace;
    }

    private void Act(string? trigger)
    {
        if (!string.IsNullOrEmpty(trigger))
            _dragon!.Find<Animator>(In.Children)?.Fire(trigger);
    }

    private void Hold()
    {
        _isPlayerHeld = _areWindowsAway = true;
        Player?.CombatManager.InterruptAll();
        Player?.State.Attributes.Hold(this, UnitAttributesUtility.CinematicPlaying);
        HoldPlayer();
        MissionScreensUtility.SetActive(Services.WindowProvider, false);
    }

    private void Release()
    {
        if (!_isPlayerHeld)
            return;
        if (_isPlayerAttached)
            Player?.Animator.InterruptToIdle();
        _isPlayerHeld = _isPlayerAttached = false;
        cameraLock.FreeCamera(true);
        Player?.Body.Gravity = true;
        Player?.State.Attributes.Release(this);
        ReleasePlayer();
    }

    private void Clear()
    {
        _flight.Stop();
        _landing.Stop();
        Release();
        // The windows of play come back only after the dragon has left, because the next stage may continue the scene.
        if (_areWindowsAway)
            MissionScreensUtility.SetActive(Services.WindowProvider, true);
        _areWindowsAway = false;
        if (_dragon is { IsAlive: true } dragon)
            Services.GameObjectFactory.Destroy(dragon);
        if (_path is { IsAlive: true } path)
            Services.GameObjectFactory.Destroy(path);
        _dragon = null;
        _path = null;
    }
}
