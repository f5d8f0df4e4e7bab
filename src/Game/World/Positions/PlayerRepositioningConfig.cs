namespace Korrin.World;

public interface IPlayerRepositioningConfiguration
{
    /// One of the scene's, whichever.
    PositionConfig GetRandomSpawnPoint(SceneId sceneId);
}

/// Where heroes appear, scene by scene.
public sealed class PlayerRepositioningConfig : PositionsConfigAsset, IPlayerRepositioningConfiguration
{
    public IReadOnlyDictionary<string, IReadOnlyList<PositionId>> PlayerSpawnPointSet { get; init; } = new Dictionary<string, IReadOnlyList<PositionId>>();

    public PositionConfig GetRandomSpawnPoint(SceneId sceneId)
    {
        if (!PlayerSpawnPointSet.TryGetValue(sceneId!, out var points) || points.Count == 0)
            throw new ConfigurationException($"Heroes have no place to appear in scene {sceneId}");
        var chosen = points[RandomServiceProvider.GetDefault().Range(0, points.Count)];
        return GetPositionConfig(chosen) ?? throw new ConfigurationException($"Heroes appear in scene {sceneId} at {chosen}, which is nowhere");
    }
}
