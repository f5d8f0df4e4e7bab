namespace Engine.Rendering;

/// A copy of one of the scenery's things that goes about. Cheap enough for thousands.
public sealed class SceneryMover
{
    private const float LongestStep = 4; // metres; whoever goes farther at once has jumped

    public required string Thing { get; init; }

    /// The thing that carries it, if any: with that it goes out of the hero's way.
    public string? Carrier { get; init; }

    /// What it sits on or leans at, if anything: without that it is not seen.
    public (string Thing, SceneryCopy Copy)? Seat { get; init; }
    public Vector3 Tint { get; init; } = Vector3.One;
    public float Size { get; init; } = 1;

    /// How it holds its joints, if it has some.
    public SceneryPose? Pose { get; set; }

    /// Where it is, or will be at the end of its way.
    public Vector3 Position { get; private set; }

    /// The heading there in radians, clockwise from north.
    public float Heading { get; private set; }

    private Vector3 _from;
    private float _headingFrom;
    private int _begun;
    private int _updates = 1;

    /// Moves it there in the course of so many updates: whoever is far away is not moved in every one.
    public void MoveTo(Vector3 position, float heading, int updates = 1)
    {
        var now = Current.HostOrNone?.Clock.Frame ?? 0;
        var hasJumped = Vector3.DistanceSquared(position, Position) > LongestStep * LongestStep;
        (_from, _headingFrom) = hasJumped ? (position, heading) : PlaceAt(now);
        (Position, Heading) = (position, heading);
        (_begun, _updates) = (now, updates);
    }

    /// What is seen when so many updates are over; a part of one counts.
    internal SceneryCopy At(float moment)
    {
        var (place, heading) = PlaceAt(moment);
        return new(place, heading, Size, Tint);
    }

    private (Vector3 Place, float Heading) PlaceAt(float moment)
    {
        var share = (moment - _begun) / _updates;
        return share >= 1
            ? (Position, Heading)
            : (Vector3.Lerp(_from, Position, share), _headingFrom + MathF.IEEERemainder(Heading - _headingFrom, MathF.Tau) * share);
    }
}
