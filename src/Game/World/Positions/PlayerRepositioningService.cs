namespace Korrin.World;

/// Knows where the hero starts, and moves the hero. The caller is responsible for fades.
public interface IPlayerRepositioningService
{
    void GetSpawnPosition(out Vector3 position, out Quaternion rotation);
    Task MoveToSpawnPointAsync();
    Task MoveToPositionAsync(PositionConfig positionConfig, bool alignCamera);
}

public sealed class PlayerRepositioningService(
    IPlayerProvider playerProvider,
    IPlayerRepositioningConfiguration repositioningConfiguration,
    IPlayerRespawnPositionProvider respawnPositionProvider,
    ISceneProviderService sceneProviderService,
    ICameraTurner cameraTurner,
    IConditionFactory conditionFactory,
    PlaceOfRest placeOfRest
) : IPlayerRepositioningService
{
    private PositionConfig SceneSpawnPoint =>
        (CurrentScene == sceneProviderService.CurrentMissionSceneId ? placeOfRest.Beginning : null)
        ?? repositioningConfiguration.FindConditionalSpawnPoint(CurrentScene, conditionFactory)
        ?? repositioningConfiguration.GetRandomSpawnPoint(CurrentScene);

    private SceneId CurrentScene => sceneProviderService.CurrentSceneId ?? sceneProviderService.CurrentMissionSceneId;

    public void GetSpawnPosition(out Vector3 position, out Quaternion rotation)
    {
        // A session starts where the last one ended, even if there is a respawn point.
        var rest = CurrentScene == sceneProviderService.CurrentMissionSceneId ? placeOfRest.Beginning : null;
        if (rest is null && respawnPositionProvider.TryGetClosest(Vector3.Zero, out position, out rotation))
            return;
        var point = rest ?? SceneSpawnPoint;
        position = point.Position;
        rotation = point.Rotation;
    }

    public Task MoveToSpawnPointAsync()
    {
        var player = playerProvider.Unit!;
        return MoveToPositionAsync(
            respawnPositionProvider.TryGetClosest(player.Body.Position, out var position, out var rotation)
                ? new() { Position = position, Rotation = rotation }
                : SceneSpawnPoint,
            alignCamera: true
        );
    }

    public async Task MoveToPositionAsync(PositionConfig positionConfig, bool alignCamera)
    {
        var player = playerProvider.Unit!;
        player.State.SetSelectedMount(null);
        await MovePlayerAsync(player, positionConfig.Position, positionConfig.Rotation, alignCamera);
        player.IsActive = player.Input.IsActive;
    }

    private async Task MovePlayerAsync(IUnit player, Vector3 position, Quaternion rotation, bool alignCamera)
    {
        player.CombatManager.InterruptAll();
        player.Events.Fire(new PlayerDisableSignal());
        player.StandStill();
        // A hero who sits on a perch or crouches after a fall gets up.
        player.State.Attributes.TryRemove(UnitAttributesUtility.SittingAttributes);
        player.SetDown(new(position, rotation));
        player.Animator.SkinTransform?.LocalRotation = Quaternion.Identity;
        if (!alignCamera)
            return;
        await Wait.Frame;
        await cameraTurner.TurnCameraAsync(position, rotation * Vector3.Forward);
    }
}
