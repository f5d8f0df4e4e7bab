namespace Korrin.World;

/// Shows the player's hero as the dancer: running while the dancer moves, dancing on the spot otherwise.
public sealed class DancerFigure : SceneComponent
{
    private const string StepClip = "Run";
    private const string WaitClip = "TapDance";
    private const float LeastSpeed = 0.5f; // metres a second

    private IPlayerProvider _playerProvider = null!;
    private Figure? _figure;
    private Vector3 _last;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnCreated()
    {
        if (_playerProvider.Unit?.Body.Transform.SceneObject.Find<Figure>(In.Children) is { } hero)
            _figure = SceneObject.Add(new Figure { Costume = hero.Costume });
    }

    protected override void OnFrame()
    {
        var isMoving = Vector3.Distance(Transform.Position, _last) > LeastSpeed * Clock.Delta;
        _last = Transform.Position;
        if (_figure is not null && CastClips.Of(_figure.Costume.Manner).Find(isMoving ? StepClip : WaitClip) is { } clip)
            _figure.Strike(clip, (float)(Clock.Now % clip.Length));
    }
}
