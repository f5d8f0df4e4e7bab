namespace Korrin.UI;

/// A button or a mark on the screen, or a bubble in the world, that leads somewhere: no pet's badge lies over it.
public sealed class OfferSign : SceneComponent
{
    private static List<OfferSign> Shown => Scenes.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Offers;

    private List<OfferSign>? _among;

    /// Metres from the middle of one in the world to its edge.
    public float Radius { get; init; } = 0.3f;

    /// Where it is, in pixels; none behind the camera.
    public Rect? FindArea(SceneCamera camera)
    {
        if (Find<UiBox>() is { } box)
            return Find<UiGroup>() is { Alpha: <= 0 } ? null : box.ScreenArea;
        var reach = (camera.Transform.Right + camera.Transform.Up) * Radius;
        var (low, high) = (camera.ToScreen(Transform.Position - reach), camera.ToScreen(Transform.Position + reach));
        return low.Z > 0 ? new(new(low.X, low.Y), new(high.X, high.Y)) : null;
    }

    protected override void OnEnabled() => (_among = Shown).Add(this);

    protected override void OnDisabled() => _among?.Remove(this);
}
