/*
 * Keeps objects in the city in step with conditions. The configuration lists, for each scene,
 * kinds of objects and their places, each with a condition to appear and one to disappear.
 * ConditionalEnvironmentController goes through the current scene's list after a completed mission
 * or an update signal, and creates or destroys what has changed. It remembers its objects by
 * PositionId, and Clear destroys them together.
 */
namespace Korrin.World;

/// Objects that appear in the city after one condition holds, and disappear after another one does. Positions are those of this document.
public sealed class ConditionalEnvironmentSetConfig : PositionsConfigAsset, IConditionalEnvironmentSetConfiguration
{
    public IReadOnlyList<SceneConditionalEnvironmentConfig> Items { get; init; } = [];

    /// <summary>
    /// The first entry for the scene counts. A scene without one gives an empty list, so callers
    /// can loop without a null check.
    /// </summary>
    public IReadOnlyList<ConditionalEnvironmentConfigSet> ConditionalEnvironmentConfigs(SceneId currentSceneId) =>
        Items.FirstOrDefault(item => item.Scene == currentSceneId)?.Configs ?? [];
}

public interface IConditionalEnvironmentSetConfiguration : IPositionSetProvider
{
    IReadOnlyList<ConditionalEnvironmentConfigSet> ConditionalEnvironmentConfigs(SceneId currentSceneId);
}

public sealed record SceneConditionalEnvironmentConfig
{
    public required SceneId Scene { get; init; }
    public IReadOnlyList<ConditionalEnvironmentConfigSet> Configs { get; init; } = [];
}

/// One kind of object and its possible places.
public sealed record ConditionalEnvironmentConfigSet
{
    public required GameObjectAssetId EnvironmentId { get; init; }
    public IReadOnlyList<ConditionalEnvironmentInfo> Infos { get; init; } = [];
}

/// When one of the objects exists: it appears when the first condition holds and stays until the second one does.
public sealed record ConditionalEnvironmentInfo
{
    public required IConditionConfig SpawnConfig { get; init; }
    public required IConditionConfig DespawnConfig { get; init; }
    public required PositionId PositionId { get; init; }
}

/// Adds and removes these objects. The conditions are checked after each of the player's deeds, not every frame.
public sealed class ConditionalEnvironmentController(
    ISignalObservable signals,
    ISceneProviderService sceneProvider,
    IAssetDatabase assetDatabase,
    IConditionalEnvironmentSetConfiguration configuration,
    IConditionFactory conditions,
    ISideQuestService sideQuests,
    IMainQuestService mainQuests,
    IGameObjectFactory gameObjectFactory
) : INeedInitialize, IDisposable
{
    /// <summary>
    /// Holds one object for each PositionId, so two infos must not share an id: the second would
    /// find the place taken, and its despawn condition would remove the first one's object.
    /// </summary>
    private readonly Dictionary<PositionId, SceneObject> _spawnedEnvironment = [];

    public void Initialize()
    {
        sideQuests.OnMissionCompleted += LookAfterMission;
        mainQuests.OnMissionCompleted += LookAfterMission;
        signals.Subscribe<IConditionalEnvironmentUpdateSignal>(TrySpawnEnvironment);
    }

    /// <summary>
    /// Only stops listening; objects already made stay until Clear is called.
    /// </summary>
    public void Dispose()
    {
        sideQuests.OnMissionCompleted -= LookAfterMission;
        mainQuests.OnMissionCompleted -= LookAfterMission;
        signals.Unsubscribe<IConditionalEnvironmentUpdateSignal>(TrySpawnEnvironment);
    }

    /// <summary>
    /// Leaves the subscriptions alone, so the next completed mission can create objects again.
    /// </summary>
    public void Clear()
    {
        foreach (var thing in _spawnedEnvironment.Values)
            gameObjectFactory.Destroy(thing);
        _spawnedEnvironment.Clear();
    }

    /// <summary>
    /// The id is ignored, because a completed mission may change the conditions of objects anywhere
    /// in the list.
    /// </summary>
    private void LookAfterMission(string missionId) => TrySpawnEnvironment();

    private void TrySpawnEnvironment()
    {
        // Uses the mission's scene when there is no current scene.
        foreach (
            var kind in configuration.ConditionalEnvironmentConfigs(sceneProvider.CurrentSceneId ?? sceneProvider.CurrentMissionSceneId)
        )
        foreach (var info in kind.Infos)
            try
            {
                Update(kind.EnvironmentId, info);
            }
            catch (Exception e)
            {
                DevLogs.LogError($"{kind.EnvironmentId} at {info.PositionId}: {e}"); // the other objects are still created
            }
    }

    private void Update(GameObjectAssetId environmentId, ConditionalEnvironmentInfo info)
    {
        // Tested first, so it wins when both conditions hold. If an object appears after mission 3
        // and goes after mission 5, a check after mission 4 creates it, and one after mission 6
        // removes it or leaves the place empty.
        if (conditions.IsPassed(info.DespawnConfig))
        {
            // Finds nothing if the object was never made or is already gone, and then there is
            // nothing to destroy.
            if (_spawnedEnvironment.Remove(info.PositionId, out var old))
                gameObjectFactory.Destroy(old);
        }
        else if (!_spawnedEnvironment.ContainsKey(info.PositionId) && conditions.IsPassed(info.SpawnConfig))
        {
            // Reached only for an empty place, so repeated checks make no second object. One that
            // exists stays even if its spawn condition no longer holds.
            var at = configuration.Get(info.PositionId);
            var made = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(environmentId), at.Position, at.Rotation);
            made.IsActive = true;
            // Recorded last: if making the object throws, the place still counts as empty and the
            // next check tries again.
            _spawnedEnvironment[info.PositionId] = made;
        }
    }
}
