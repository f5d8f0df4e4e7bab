namespace Korrin.Session;

public interface ILocationConfigurations
{
    IReadOnlyList<SceneId> DefaultScenes { get; }
    SceneId DefaultScene { get; }
}

/// The scenes of the game; the game begins in the first.
public sealed class LocationsConfig : Asset, ILocationConfigurations
{
    public required IReadOnlyList<SceneId> DefaultScenes { get; init; }
    public SceneId DefaultScene => DefaultScenes[0];
}
