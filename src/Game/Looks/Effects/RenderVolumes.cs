/*
 * Keeps volumes in the order in which they were added and offers the oldest as the current one. A
 * GlobalRenderVolumeController adds its volume in Construct and removes it in OnGone. With volumes
 * A and B added in turn, A counts until it is removed, then B.
 */
namespace Korrin.World;

/// The volume that grades the whole picture of the present scene.
public interface IRenderVolumesProvider
{
    RenderVolume? GetCurrent();
    void Add(RenderVolume volume);
    void Remove(RenderVolume volume);
}

public sealed class RenderVolumeProvider : IRenderVolumesProvider
{
    private readonly List<RenderVolume> _volumes = [];

    public RenderVolume? GetCurrent() => _volumes.FirstOrDefault();

    public void Remove(RenderVolume volume) => _volumes.Remove(volume);

    public void Add(RenderVolume volume)
    {
        // A volume listed twice would outlast its removal, since Remove takes out one entry only.
        if (!_volumes.Contains(volume))
            _volumes.Add(volume);
    }
}

/// Offers its scene's volume to IRenderVolumesProvider.
public sealed class GlobalRenderVolumeController : SceneComponent
{
    private IRenderVolumesProvider? _renderVolumesProvider;

    public required RenderVolume Volume { get; init; }

    public void Construct(IRenderVolumesProvider renderVolumesProvider) => (_renderVolumesProvider = renderVolumesProvider).Add(Volume);

    protected override void OnGone() => _renderVolumesProvider?.Remove(Volume);
}
