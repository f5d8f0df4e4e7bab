/*
 * Copies the costume of the player's hero once, then picks a clip each frame from how far the
 * object has moved, so that only the bow has to be requested, and from then on it outranks the
 * other clips.
 */
namespace Korrin.World;

/// Shows the player's hero as the dancer: running while the dancer moves, dancing on the spot before that, and bowing at the end.
public sealed class DancerFigure : SceneComponent
{
    private const string StepClip = "Run";
    private const string WaitClip = "TapDance";
    private const string BowClip = "Bow";
    private const float LeastSpeed = 0.5f; // metres a second

    private IPlayerProvider _playerProvider = null!;
    private WonHat _hat = null!;
    private Figure? _figure;
    private Vector3 _last;
    private double? _bowBegan;

    public void Construct(IPlayerProvider playerProvider, WonHat hat) => (_playerProvider, _hat) = (playerProvider, hat);

    public void Bow() => _bowBegan = Clock.Now;

    protected override void OnCreated()
    {
        if (_playerProvider.Unit is not { } player || player.Body.Transform.SceneObject.Find<Figure>(In.Children) is not { } hero)
            return;
        _figure = SceneObject.Add(new Figure { Costume = hero.Costume });
        _hat.ShowOn(_figure, new(player.Stats.Preset.Id), player.Animator.CharacterSkinId);
    }

    protected override void OnFrame()
    {
        // The limit grows with the frame's time: a frame of 0.02 s allows 0.01 m, and a dancer at
        // 6 m/s covers 0.12 m.
        var isMoving = Vector3.Distance(Transform.Position, _last) > LeastSpeed * Clock.Delta;
        _last = Transform.Position;
        var name =
            _bowBegan is not null ? BowClip
            : isMoving ? StepClip
            : WaitClip;
        // The bow stops at the clip's length: 3 s into a bow of 2 s gives 2, so its end is held.
        // The other clips loop by the clock: 7.5 s gives 1.5.
        if (_figure is not null && CastClips.Of(_figure.Costume.Manner).Find(name) is { } clip)
            _figure.Strike(
                clip,
                _bowBegan is { } began ? MathF.Min((float)(Clock.Now - began), clip.Length) : (float)(Clock.Now % clip.Length)
            );
    }
}
