namespace Korrin.Units.CoreUnit;

public interface ISceneAttributeConfigs
{
    /// What a scene gives its units; none: nothing.
    SceneAttributeConfig? GetSceneAttributeConfigBySceneId(SceneId sceneId);
}

/// What units hold because of the scene that they appear in.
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

    /// What everybody else gets.
    public IReadOnlyList<UnitAttribute> Enemy { get; init; } = [];

    public void ApplyTo(IUnit unit) => unit.State.Attributes.TryApply(unit.IsPlayer() ? Player : Enemy);
}
