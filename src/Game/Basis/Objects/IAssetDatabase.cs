using System.Diagnostics.CodeAnalysis;

namespace Korrin.Infrastructure;

/// Finds by typed id what designers have made. A missing one is an error that names it.
public interface IAssetDatabase
{
    Sprite GetSprite(SpriteAssetId assetId);
    bool TryGetSprite(SpriteAssetId assetId, [NotNullWhen(true)] out Sprite? sprite);
    SceneObject GetGameObject(GameObjectAssetId assetId);
    T GetConfigAsset<T>(ConfigAssetId assetId)
        where T : class;
}
