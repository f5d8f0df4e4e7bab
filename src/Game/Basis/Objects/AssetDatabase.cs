/*
 * Turns typed ids into assets through Assets.Find. The Get methods share one private lookup, which
 * throws a ConfigurationException naming the kind and the id when nothing is found.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Infrastructure;

/// An id is the path of a document, or the id that the document gives itself.
public sealed class AssetDatabase : IAssetDatabase
{
    public Sprite GetSprite(SpriteAssetId assetId) => Get<Sprite>(assetId.NotEmpty(), "SpriteAsset");

    public SceneObject GetGameObject(GameObjectAssetId assetId) => Get<SceneObject>(assetId.NotEmpty(), "GameObjectAsset");

    public T GetConfigAsset<T>(ConfigAssetId assetId)
        where T : class => Get<T>(assetId.NotEmpty(), "ConfigAssetItem");

    /// <summary>
    /// A missing sprite gives false and null instead of an exception, but the id still passes
    /// through NotEmpty first.
    /// </summary>
    public bool TryGetSprite(SpriteAssetId assetId, [NotNullWhen(true)] out Sprite? sprite) =>
        (sprite = Assets.Find<Sprite>(assetId.NotEmpty().ToString()!)) is not null;

    private static T Get<T>(EntityId<string> assetId, string kind)
        where T : class => Assets.Find<T>(assetId.ToString()!) ?? throw new ConfigurationException($"Can't find {kind} with id {assetId}");
}
