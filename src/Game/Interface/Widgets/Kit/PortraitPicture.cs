using Art.Cast;
using Korrin.Visuals;

namespace Korrin.UI;

/// Shows a figure on the picture of its object.
public sealed class PortraitPicture : SceneComponent
{
    public required Costume Costume { get; set; }
    public Sitting Sitting { get; set; } = new();

    public bool IsPainted => Find<Picture>()?.Sprite?.Texture.Version > 0;

    protected override void OnEnabled() => Get<Picture>().Sprite = Portraits.Of(Costume, Sitting);
}
