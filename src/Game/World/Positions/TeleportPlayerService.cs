using Korrin.UI;

namespace Korrin.World;

/// Moves the player into places that have their own scene, and out again. It knows all doors that lead there.
public interface ITeleportPlayerService
{
    event Action? OnPlayerTeleported;
    Task TeleportToLocationAsync(SceneId sceneId, PositionConfig to);
    Task TeleportFromLocationAsync(SceneId sceneId, PositionConfig to);

    /// Opens a door in front of the player, which leads to any position in the same scene.
    Task TeleportByDoorAsync(PositionConfig to);

    /// Registers a door until the returned object is disposed.
    IDisposable RegisterTeleport(Transform teleportPosition, SceneId fromLocation, SceneId toLocation);
    IEnumerable<Transform> GetPortals(SceneId from, SceneId to);
}

public sealed class TeleportPlayerService(
    IPlayerProvider playerProvider,
    IPlayerRepositioningService repositioning,
    ISceneLoadService sceneLoadService,
    IFadePopupService fade,
    IPopupProvider popupProvider,
    IRenderVolumesProvider renderVolumesProvider,
    TeleportPlayerConfigurations configurations,
    ICameraManager cameraManager,
    ILocationConfigurations locations,
    Container container
) : ITeleportPlayerService, INeedInitialize
{
    private const float FadeSeconds = 0.35f;

    private readonly List<Portal> _portals = [];
    private DoorForTeleportController? _door;

    public event Action? OnPlayerTeleported;

    /// The city is always loaded: there the location that the player leaves is unloaded instead.
    public Task TeleportToLocationAsync(SceneId sceneId, PositionConfig to) =>
        sceneId == locations.DefaultScene
            ? TeleportAsync(to, after: sceneLoadService.UnloadAllAdditiveAsync)
            : TeleportAsync(to, before: () => sceneLoadService.LoadAdditiveAsync(sceneId.ToString()!));

    public Task TeleportFromLocationAsync(SceneId sceneId, PositionConfig to) =>
        TeleportAsync(to, after: () => sceneLoadService.UnloadAsync(sceneId.ToString()!));

    public void Initialize()
    {
        _door = configurations.Door.Copy(services: container).Get<DoorForTeleportController>();
        _door.SceneObject.KeepAcrossScenes();
        _door.Disable();
    }

    /// Even after an error, the player can move again and the door is removed.
    public async Task TeleportByDoorAsync(PositionConfig to)
    {
        var player = await playerProvider.GetPlayerAsync(default);
        var door = _door!;
        try
        {
            door.Setup(new() { Position = player.Body.Position + player.Body.Forward, Rotation = Quaternion.Look(player.Body.Forward) });
            cameraManager.PlayerCamera?.SetLookDirection(player.Body.Forward, isForce: false);
            player.Input.Hold(this);
            await door.BeginAsync();
            var flash = new SeamlessPlayerTeleportAction(
                new(to) { Fade = configurations.Fade },
                playerProvider,
                repositioning,
                popupProvider,
                renderVolumesProvider
            );
            await flash.InvokeAsync(null!, player, default);
            OnPlayerTeleported?.Invoke();
            player.Input.Release(this);
            await door.CompleteAsync();
        }
        finally
        {
            player.Input.Release(this);
            if (door.IsAlive)
                door.Disable();
        }
    }

    public IDisposable RegisterTeleport(Transform teleportPosition, SceneId fromLocation, SceneId toLocation)
    {
        AssertUtils.NotNull(teleportPosition, nameof(teleportPosition));
        var portal = new Portal(teleportPosition, fromLocation, toLocation);
        _portals.Add(portal);
        return R3.Disposable.Create(() => _portals.Remove(portal));
    }

    public IEnumerable<Transform> GetPortals(SceneId from, SceneId to) =>
        _portals.Where(portal => portal.From == from && portal.To == to).Select(portal => portal.Position);

    /// Even after an error, the player can move again and the screen is visible.
    private async Task TeleportAsync(PositionConfig to, Func<Task>? before = null, Func<Task>? after = null)
    {
        var player = await playerProvider.GetPlayerAsync(default);
        player.Input.Hold(this);
        try
        {
            await fade.HideBehindAsync(FadeSeconds, Move);
        }
        finally
        {
            player.Input.Release(this);
        }

        async Task Move()
        {
            if (before is not null)
                await before();
            await repositioning.MoveToPositionAsync(to, alignCamera: true);
            OnPlayerTeleported?.Invoke();
            if (after is not null)
                await after();
        }
    }

    /// One door. It is a class, so that two doors in the same place are different.
    private sealed class Portal(Transform position, SceneId from, SceneId to)
    {
        public Transform Position => position;
        public SceneId From => from;
        public SceneId To => to;
    }
}

/// Finds where to go now. For a target in another scene, that is the door there.
public interface ITargetPositionValidator
{
    /// Without a scene, the one at that position is used.
    Vector3 ValidateTargetPoint(Vector3 point, SceneId? pointSceneId, out bool isPortalPosition);

    /// True if the player could go there now. Nobody can leave a scene without a door.
    bool IsInReach(Vector3 point, SceneId? pointSceneId);
}

public sealed class TargetPositionValidator(
    IPlayerProvider playerProvider,
    ITeleportPlayerService teleportPlayerService,
    ILocationConfigurations locations
) : ITargetPositionValidator
{
    public bool IsInReach(Vector3 point, SceneId? pointSceneId)
    {
        if (playerProvider.Unit is not { IsExist: true } player || Places.RoomAt(player.Body.Position) is null)
            return true;
        ValidateTargetPoint(point, pointSceneId, out var isPortalPosition);
        return isPortalPosition || LocationOf(player.Body.Position) == LocationOf(point, pointSceneId);
    }

    /// If no door leads there, the target itself is returned.
    public Vector3 ValidateTargetPoint(Vector3 point, SceneId? pointSceneId, out bool isPortalPosition)
    {
        isPortalPosition = false;
        if (playerProvider.Unit is not { IsExist: true } player)
            return point;
        // Use the scene where the player is, not the one that was loaded last.
        var here = LocationOf(player.Body.Position);
        var there = LocationOf(point, pointSceneId);
        if (here == there)
            return point;
        // From one interior to another, the way leads through the city.
        var portal =
            teleportPlayerService.GetPortals(here, there).FirstOrDefault()
            ?? teleportPlayerService.GetPortals(here, locations.DefaultScene).FirstOrDefault();
        if (portal is not { IsAlive: true })
            return point;
        isPortalPosition = true;
        return portal.Position;
    }

    private SceneId LocationOf(Vector3 point, SceneId? scene) => string.IsNullOrEmpty(scene?.ToString()) ? LocationOf(point) : scene!;

    private SceneId LocationOf(Vector3 point) => Places.RoomAt(point) is { } room ? new(room) : locations.DefaultScene;
}
