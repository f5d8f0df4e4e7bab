namespace Korrin.Units.CoreUnit;

public interface ISceneAttributeConfigs
{
    /// The attributes that a scene gives its units; null if there are none.
    SceneAttributeConfig? GetSceneAttributeConfigBySceneId(SceneId sceneId);
}

/// Attributes that units get from the scene in which they appear.
public sealed class SceneAttributeConfigs : Asset, ISceneAttributeConfigs
{
    public IReadOnlyList<SceneAttributeConfig> SceneAttributes { get; init; } = [];

    public SceneAttributeConfig? GetSceneAttributeConfigBySceneId(SceneId sceneId) =>
        SceneAttributes.FirstOrDefault(config => config.SceneId == sceneId);
}

public sealed record SceneAttributeConfig
{
    public SceneId SceneId { get; init; } = new();
    public IReadOnlyList<UnitAttribute> Player { get; init; } = [];

    /// For all other units.
    public IReadOnlyList<UnitAttribute> Enemy { get; init; } = [];

    public void ApplyTo(IUnit unit) => unit.State.Attributes.TryApply(unit.IsPlayer() ? Player : Enemy);
}
