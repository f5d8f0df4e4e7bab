namespace Korrin.UI;

/// A button or a mark on the screen, or a bubble in the world, that leads somewhere: no pet's badge lies over it. One in the world goes
/// where it would shine through what is read on the screen.
public sealed class OfferSign : SceneComponent
{
    private const float FadeSeconds = 0.15f;

    /// Metres from which on one in the world is too small to be in the way, and the updates between two looks from there.
    private const float Far = 60;
    private const int FarPause = 12;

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

    protected override void OnFrame()
    {
        if (Find<Billboard>() is not { } sign || Graphics.MainCamera is not { } camera)
            return;
        if (Vector3.Distance(camera.Transform.Position, Transform.Position) > Far)
            Nap(FarPause);
        var isInTheWay = FindArea(camera) is { } area && ReadInPeace.IsWithin(area);
        sign.Color = sign.Color with { A = float.MoveTowards(sign.Color.A, isInTheWay ? 0 : 1, Clock.RealDelta / FadeSeconds) };
    }

    protected override void OnEnabled() => (_among = Shown).Add(this);

    protected override void OnDisabled() => _among?.Remove(this);
}
