/*
 * Creates an AsyncPool from a template component or from the id of a scene object. An id is looked
 * up in the asset database, and the object's component of type T becomes the template. The tag
 * serves as the pool's name in its error messages.
 */
namespace Korrin.Infrastructure;

public interface IAsyncPoolFactory
{
    IAsyncPool CreatePool<T>(string tag, T template, bool injectDependency)
        where T : SceneComponent;
    IAsyncPool CreatePool<T>(string tag, GameObjectAssetId templateId, bool injectDependency)
        where T : SceneComponent;
}

public sealed class AsyncPoolFactory(IGameObjectFactory gameObjectFactory, IAssetDatabase assetDatabase) : IAsyncPoolFactory
{
    public IAsyncPool CreatePool<T>(string tag, T template, bool injectDependency)
        where T : SceneComponent => new AsyncPool<T>(gameObjectFactory, template, tag, injectDependency);

    public IAsyncPool CreatePool<T>(string tag, GameObjectAssetId templateId, bool injectDependency)
        where T : SceneComponent => CreatePool(tag, assetDatabase.GetGameObject(templateId).Get<T>(), injectDependency);
}
