namespace Korrin.World;

public interface IPlayerRepositioningConfiguration
{
    /// The first point whose condition is met; null if an ordinary one should be used.
    PositionConfig? FindConditionalSpawnPoint(SceneId sceneId, IConditionFactory conditionFactory);

    /// A random start point of the scene.
    PositionConfig GetRandomSpawnPoint(SceneId sceneId);
}

/// A start point that is used when its condition is met.
public sealed record ConditionalPlayerSpawnPointConfig(SceneId Scene, PositionId PositionId, IConditionConfig Condition);

/// The start points of each scene.
public sealed class PlayerRepositioningConfig : PositionsConfigAsset, IPlayerRepositioningConfiguration
{
    public IReadOnlyList<ConditionalPlayerSpawnPointConfig> ConditionalPlayerSpawnPointSet { get; init; } = [];
    public IReadOnlyDictionary<string, IReadOnlyList<PositionId>> PlayerSpawnPointSet { get; init; } =
        new Dictionary<string, IReadOnlyList<PositionId>>();

    public PositionConfig? FindConditionalSpawnPoint(SceneId sceneId, IConditionFactory conditionFactory)
    {
        foreach (var point in ConditionalPlayerSpawnPointSet)
            if (point.Scene == sceneId && conditionFactory.IsPassed(point.Condition) && GetPositionConfig(point.PositionId) is { } found)
                return found;
        return null;
    }

    public PositionConfig GetRandomSpawnPoint(SceneId sceneId)
    {
        if (!PlayerSpawnPointSet.TryGetValue(sceneId!, out var points) || points.Count == 0)
            throw new ConfigurationException($"Heroes have no place to appear in scene {sceneId}");
        var chosen = points[RandomServiceProvider.GetDefault().Range(0, points.Count)];
        return GetPositionConfig(chosen)
            ?? throw new ConfigurationException($"Heroes appear in scene {sceneId} at {chosen}, which is nowhere");
    }
}
