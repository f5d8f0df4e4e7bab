/*
 * Loads videos on demand and keeps each one in a set, so that they can be released singly or all
 * together.
 */
namespace Korrin.Infrastructure;

/// Loads what is too large to be there from the start.
public interface IAddressableService
{
    Task<Video> GetVideoClip(VideoClipAssetId assetId);
    void ReleaseAsset(Asset asset);
    void ReleaseAllAsset();
}

public sealed class AddressableService : IAddressableService
{
    private readonly HashSet<Asset> _loaded = [];

    public async Task<Video> GetVideoClip(VideoClipAssetId assetId)
    {
        var video = await Assets.LoadAsync<Video>(assetId.NotEmpty().ToString()!);
        _loaded.Add(video);
        return video;
    }

    public void ReleaseAsset(Asset asset)
    {
        // Only an asset still in the set is released, so a second call for it does nothing.
        if (_loaded.Remove(asset))
            Assets.Release(asset);
    }

    public void ReleaseAllAsset()
    {
        // Loops over a copy, because ReleaseAsset removes from the set meanwhile.
        foreach (var asset in _loaded.ToArray())
            ReleaseAsset(asset);
    }
}
