namespace Korrin.World;

/// Keeps heroes on foot from walking through this person: running straight at them stops the hero, otherwise the hero slides past.
public sealed class StandsFirm : SceneComponent
{
    /// Metres from the person's middle to the elbow, and from the ground to the top of the head.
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
