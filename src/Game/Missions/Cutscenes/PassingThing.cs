namespace Korrin.Missions;

/// A vehicle of the city's traffic that a cutscene moves: it follows this object.
public sealed class PassingThing : SceneComponent
{
    private SceneryMover _mover = null!;

    public required string Thing { get; init; }
    public float Size { get; init; } = 1;

    protected override void OnStarted()
    {
        _mover = new() { Thing = Thing, Size = Size };
        SceneObject.Add(new SceneryMovers { All = [_mover] });
        Follow();
    }

    protected override void OnFrame() => Follow();

    private void Follow() => _mover.MoveTo(Transform.Position, MathF.Atan2(Transform.Forward.X, Transform.Forward.Z));
}
