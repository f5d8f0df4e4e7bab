/*
 * Pairs a resource with its picture; both must be set.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class ResourceViewConfig
{
    public IResource Resource { get; set; } = null!;
    public SpriteAssetId SpriteAssetId { get; set; } = null!;
}
