namespace Korrin.World;

public interface IPlayerRepositioningConfiguration
{
    /// The first point whose condition holds now; none: an ordinary one will do.
    PositionConfig? FindConditionalSpawnPoint(SceneId sceneId, IConditionFactory conditionFactory);

    /// Any one of the scene's points.
    PositionConfig GetRandomSpawnPoint(SceneId sceneId);
}

/// A point where heroes appear once a condition holds.
public sealed record ConditionalPlayerSpawnPointConfig(SceneId Scene, PositionId PositionId, IConditionConfig Condition);

/// Where heroes appear, scene by scene.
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
