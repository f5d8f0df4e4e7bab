namespace Engine.Rendering;

/// A copy of one of the scenery's things that goes about. Cheap enough for thousands.
public sealed class SceneryMover
{
    private const float LongestStep = 4; // metres in one update; whoever goes farther has jumped

    public required string Thing { get; init; }
    public Vector3 Tint { get; init; } = Vector3.One;
    public float Size { get; init; } = 1;

    /// How it holds its joints, if it has some.
    public SceneryPose? Pose { get; set; }
    public Vector3 Position { get; private set; }

    /// The heading in radians, clockwise from north.
    public float Heading { get; private set; }

    private Vector3 _before;
    private float _headingBefore;

    /// Whether the last move led nowhere.
    public bool IsStill => _before == Position && _headingBefore == Heading;

    /// Moves it. To be called once in each update.
    public void MoveTo(Vector3 position, float heading)
    {
        var hasJumped = Vector3.DistanceSquared(position, Position) > LongestStep * LongestStep;
        (_before, _headingBefore) = hasJumped ? (position, heading) : (Position, Heading);
        Position = position;
        Heading = heading;
    }

    /// Moves it as in the last update: for those far away who do not think in every one.
    public void GoOn() => MoveTo(Position * 2 - _before, Heading * 2 - _headingBefore);

    internal SceneryCopy At(float share) =>
        new(
            Vector3.Lerp(_before, Position, share),
            _headingBefore + MathF.IEEERemainder(Heading - _headingBefore, MathF.Tau) * share,
            Size,
            Tint
        );
}
