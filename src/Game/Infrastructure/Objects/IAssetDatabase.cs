namespace Korrin.Infrastructure;

/// Finds what documents describe by typed id. A missing one is an error that names it.
public interface IAssetDatabase
{
    SceneObject GetGameObject(GameObjectAssetId assetId);
}
