/*
 * Holds what a phase can trigger at its end, each kind as a config record with the data and an
 * action class that carries it out. PhaseFactory looks up the class that belongs to a config, has
 * the container build it with that config and the mission's spawn points, and hands the finished
 * list to the phase, which calls Invoke. The actions keep no state of their own between calls.
 * Those with a delay only start a routine and return at once, so the phase goes on without waiting
 * for them.
 */
namespace Korrin.Missions.Campaign;

public interface IPhaseActionConfig;

/// An action that runs once, when a phase is completed.
public interface IPhaseAction
{
    void Invoke();
}

public interface IHasPhaseCompleteActionConfigs
{
    /// <summary>
    /// Null and an empty list have the same effect: PhaseFactory then gives the phase an empty list
    /// of actions.
    /// </summary>
    IReadOnlyList<IPhaseActionConfig>? PhaseCompleteActionConfigs { get; }
}

public sealed record MovePlayerToPointActionConfig(SpawnPointId PointId) : IPhaseActionConfig;

public sealed class MovePlayerToPointAction(
    MovePlayerToPointActionConfig config,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider
) : IPhaseAction
{
    /// <summary>
    /// Without a hero nothing happens, and the spawn point isn't even looked up, because the right
    /// side is evaluated only when there is a unit.
    /// </summary>
    public void Invoke() => playerProvider.Unit?.Body.Transform.Place = spawnPoints.Get(config.PointId).Transform.Place;
}

/// Sets an animator's trigger on objects that are registered under a name.
public sealed record SetAnimatorTriggerActionConfig(string AnimatorGameObjectName, string TriggerName, int Variant = 0)
    : IPhaseActionConfig;

public sealed class SetAnimatorTriggerAction(SetAnimatorTriggerActionConfig config, IGameObjectRegistry registry) : IPhaseAction
{
    public void Invoke()
    {
        foreach (var thing in registry.FindGameObjects(config.AnimatorGameObjectName))
            thing.Find<Animator>()?.Fire(config.TriggerName, config.Variant);
    }
}

public sealed record DisableDistrictLockerConfig(DistrictId DistrictId, float DisableDelay = 0) : IPhaseActionConfig;

public sealed class DisableDistrictLockerAction(DisableDistrictLockerConfig config, ISignalObserver signals) : IPhaseAction
{
    /// <summary>
    /// The routine isn't kept, so nothing here can cancel it: the signal is still fired if the
    /// phase ends during the delay.
    /// </summary>
    public void Invoke() =>
        Routines.Start(
            CoroutineExtention.WaitAndStart(config.DisableDelay, () => signals.Fire(new DisableDistrictLockerSignal(config.DistrictId)))
        );
}

/// Dissolves objects at their places.
public sealed record DissolveObjectsActionConfig(string GameObjectTag) : IPhaseActionConfig;

public sealed class DissolveObjectsAction(DissolveObjectsActionConfig config, IGameObjectRegistry registry) : IPhaseAction
{
    public void Invoke()
    {
        // The result is copied first, so that a change to the registry during the loop can't
        // disturb the enumeration.
        foreach (var thing in registry.FindGameObjects(config.GameObjectTag).ToArray())
        {
            // Detached before hiding, so that the object stays at its place instead of following
            // its former parent.
            thing.Transform.AttachTo(null);
            foreach (var way in thing.FindAll<HideShowAnimationObject>(In.Children))
                way.PlayHide();
        }
    }
}

/// Points the camera at a place, or returns it to the player.
public sealed record LockCameraActionConfig : IPhaseActionConfig
{
    public bool FreeCamera { get; init; }
    public float Delay { get; init; }
    /// <summary>
    /// Read only when FreeCamera is false.
    /// </summary>
    public SpawnPointId Target { get; init; } = new();
    public CameraType CameraType { get; init; } = CameraType.LockCamera;
}

public sealed class LockCameraAction(LockCameraActionConfig config, ISpawnPointsProvider spawnPoints, ICameraLockService cameraLock)
    : IPhaseAction
{
    public void Invoke() =>
        Routines.Start(
            CoroutineExtention.WaitAndStart(
                config.Delay,
                () =>
                {
                    // The point is looked up after the delay, so the camera gets the transform
                    // that is valid then, not the one at the time of Invoke.
                    if (config.FreeCamera)
                        cameraLock.FreeCamera(true);
                    else
                        cameraLock.LockCamera(spawnPoints.Get(config.Target).Transform, null, config.CameraType);
                }
            )
        );
}

/// Shows or hides objects that are registered under a tag.
public sealed record EnableObjectActionConfig(string GameObjectTag, bool IsEnable = true) : IPhaseActionConfig;

public sealed class EnableObjectAction(EnableObjectActionConfig config, IGameObjectRegistry registry) : IPhaseAction
{
    public void Invoke() => registry.SetActive(config.GameObjectTag, config.IsEnable);
}
