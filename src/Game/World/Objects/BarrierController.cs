namespace Korrin.World;

/// A round barrier that changes its colour the nearer the player comes, as a warning. Its width is the scale of its object.
public sealed class BarrierController : SceneComponent
{
    private static readonly NameId Tint = "Color";

    private IPlayerProvider _playerProvider = null!;
    private Renderer[] _renderers = [];
    private Color? _shown;

    /// Metres from the barrier at which the colour starts to change.
    public float Reach { get; init; } = 45;
    public Color Far { get; init; } = Color.White;

    public Color Near { get; init; } = Color.White;

    /// The colours after sunset, because the barrier has no light of its own.
    public Color? FarAtNight { get; init; }
    public Color? NearAtNight { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnCreated() => _renderers = [.. FindAll<Renderer>(In.Children)];

    protected override void OnFrame()
    {
        if (_playerProvider.Unit is not { IsExist: true } player)
            return;
        var toFoot = MathF.Abs((player.Body.Position - Transform.Position).Flat.Length() - Transform.Scale.X / 2);
        var share = MathF.Max(1 - toFoot / Reach, 0);
        var night = Graphics.Air.Mood.Night;
        var color = Color.Blend(Color.Blend(Far, FarAtNight ?? Far, night), Color.Blend(Near, NearAtNight ?? Near, night), share);
        if (color == _shown)
            return;
        _shown = color;
        foreach (var renderer in _renderers)
            renderer.Overrides.Set(Tint, color);
    }
}
