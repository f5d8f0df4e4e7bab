/*
 * Creates interactables from configurations and keeps track of them until they are given up. Spawn
 * checks the configuration and template, instantiates the thing at its spawn point, records it and
 * announces it. Release undoes the record, beacon and announcement but leaves the object to the
 * caller, and Destroy is Release followed by removal from the world. The configuration instance is
 * the key, so callers must keep the one they spawned with.
 */
namespace Korrin.World;

/// Which thing is placed in the world, and where. Configurations with equal members are still different ones.
public interface IInteractableObjectConfig
{
    GameObjectAssetId AssetId { get; }
    SpawnPointId SpawnPointId { get; }
}

public sealed class InteractableObjectConfig : IInteractableObjectConfig
{
    public GameObjectAssetId AssetId { get; init; } = new();
    public SpawnPointId SpawnPointId { get; init; } = new();
}

public sealed record OnSpawnedInteractableObjectSignal(IInteractableObject InteractableObject);

/// <summary>
/// Also fired by Release alone, after which the thing may live on.
/// </summary>
public sealed record OnBeginDestroyInteractableObjectSignal(IInteractableObject InteractableObject);

public interface IInteractableObjectsService
{
    IInteractableObject Spawn(IInteractableObjectConfig config, IndicatorType indicatorType, bool isBeaconTurnOn);

    /// Removes the thing, if it exists.
    void Destroy(IInteractableObjectConfig? config);

    /// Ends the use of the thing, which stays in the world. Returns null if it does not exist.
    SceneObject? Release(IInteractableObjectConfig? config);
}

/// Places interactable things in the world while other code needs them.
public sealed class InteractableObjectsService(
    ISignalObserver signalObserver,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    ISpawnPointsProvider spawnPointsProvider,
    IBeaconService beaconService
) : IInteractableObjectsService
{
    /// <summary>
    /// Compares by reference even if a configuration type defines its own equality: an equal copy
    /// finds nothing here and can be spawned beside the first.
    /// </summary>
    private readonly Dictionary<IInteractableObjectConfig, InteractableObject> _interactableObjects = new(
        ReferenceEqualityComparer.Instance
    );

    public IInteractableObject Spawn(IInteractableObjectConfig config, IndicatorType indicatorType, bool isBeaconTurnOn)
    {
        AssertUtils.NotNull(config, nameof(config));
        AssertUtils.NotNull(config.AssetId, nameof(config.AssetId));
        AssertUtils.NotNull(config.SpawnPointId, nameof(config.SpawnPointId));
        // Only a living thing blocks its configuration. The record of a perished one is
        // overwritten below.
        if (_interactableObjects.TryGetValue(config, out var old) && old.IsAlive)
            throw new InvalidOperationException($"Attempt to instantiate existing interaction object {config}");

        var point = spawnPointsProvider.Get(config.SpawnPointId);
        var template = assetDatabase.GetGameObject(config.AssetId);
        // Checked on the template, so that a wrong asset leaves no half-made object in the world.
        if (template.Find<InteractableObject>() is null)
            throw new ConfigurationException($"Interaction object:{config} don't have {nameof(InteractableObject)} Component!");

        // The spawn point gives only the position; the rotation comes from the template.
        var made = gameObjectFactory.Instantiate(template, point.Position, template.Transform.Rotation).Get<InteractableObject>();
        // Recorded before the signal, so that a listener can already release or destroy the thing
        // by its configuration.
        _interactableObjects[config] = made;
        made.IndicatorType = indicatorType;
        made.Name = config.AssetId.ToString()!;
        made.SceneObject.IsActive = true;
        if (isBeaconTurnOn)
            beaconService.TurnOn(indicatorType, made.Position);
        signalObserver.Fire(new OnSpawnedInteractableObjectSignal(made));
        return made;
    }

    public void Destroy(IInteractableObjectConfig? config)
    {
        if (Release(config) is { } thing)
            gameObjectFactory.Destroy(thing);
    }

    public SceneObject? Release(IInteractableObjectConfig? config)
    {
        // Remove comes before the check for life, so the record of a perished thing is cleared
        // too, though without a signal. A second call finds nothing and returns null.
        if (config is null || !_interactableObjects.Remove(config, out var known) || !known.IsAlive)
            return null;
        beaconService.TurnOff(known.IndicatorType);
        signalObserver.Fire(new OnBeginDestroyInteractableObjectSignal(known));
        return known.SceneObject;
    }
}
