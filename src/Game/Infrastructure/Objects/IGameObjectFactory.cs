namespace Korrin.Infrastructure;

/// Copies templates into the scene.
public interface IGameObjectFactory
{
    SceneObject Instantiate(SceneObject template, Transform? parent, bool injectDependencies);
}
