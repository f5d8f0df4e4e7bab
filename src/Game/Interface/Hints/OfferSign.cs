namespace Korrin.UI;

/// A button or mark on the screen, or a bubble in the world, that pets' badges must not cover. A sign in the world fades out where it would
/// shine through readable widgets on the screen.
public sealed class OfferSign : SceneComponent
{
    private const float FadeSeconds = 0.15f;

    /// From this distance in metres a sign in the world is too small to cover anything. It is then checked only once in so many updates.
    private const float Far = 60;
    private const int FarPause = 12;

    private static List<OfferSign> Shown => Scenes.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Offers;

    private List<OfferSign>? _among;

    /// Metres from the middle of a sign in the world to its edge.
    public float Radius { get; init; } = 0.3f;

    /// The sign's area in pixels; null behind the camera.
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
