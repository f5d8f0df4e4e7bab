namespace Korrin.World;

/// Lets no hero on foot walk through this person: whoever runs straight at them is stopped, anybody else comes round.
public sealed class StandsFirm : SceneComponent
{
    /// Metres from the middle of somebody to their elbow, and to the top of their head.
    private const float Elbow = 0.4f;
    private const float Head = 1.8f;

    private IPlayerProvider _playerProvider = null!;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnLateFrame()
    {
        if (
            _playerProvider.Unit
            is not { IsActive: true, State: { IsOnGround: true, IsCinematicPlaying: false, HasSelectedMount: false } } hero
        )
            return;
        var way = hero.Body.Position - Transform.Position;
        var missing = Elbow + hero.Body.Radius - way.Flat.Length();
        if (missing > 0 && MathF.Abs(way.Y) < Head)
            hero.Body.Move((way.Flat.HasLength ? way.Flat.Normalized : Transform.Forward) * missing);
    }
}
