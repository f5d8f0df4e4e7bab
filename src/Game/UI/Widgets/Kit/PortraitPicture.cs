using Art.Cast;
using Korrin.Visuals;

namespace Korrin.UI;

/// Shows a figure on the picture of its object.
public sealed class PortraitPicture : SceneComponent
{
    public required Costume Costume { get; set; }
    public Sitting Sitting { get; set; } = new();

    public bool IsPainted => Find<Picture>()?.Sprite?.Texture.Version > 0;

    /// Headless games have nobody to show it to.
    protected override void OnEnabled()
    {
        if (Device.GraphicsApi.Length > 0) Get<Picture>().Sprite = Portraits.Of(Costume, Sitting);
    }
}
