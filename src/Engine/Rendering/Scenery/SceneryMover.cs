namespace Engine.Rendering;

/// A moving copy of a thing from the scenery. Cheap enough for thousands.
public sealed class SceneryMover
{
    private const float LongestStep = 4; // metres; a longer way at once is a jump

    public required string Thing { get; init; }

    /// The thing that carries it, if any. If that one hides the hero, both are removed.
    public string? Carrier { get; init; }

    /// The thing that it sits on or leans against, if any. It is drawn only together with that thing.
    public (string Thing, SceneryCopy Copy)? Seat { get; init; }
    public Vector3 Tint { get; init; } = Vector3.One;
    public float Size { get; init; } = 1;

    /// The positions of its joints, if it has any.
    public SceneryPose? Pose { get; set; }

    /// Its place, or its destination while it moves.
    public Vector3 Position { get; private set; }

    /// Its heading at that place, in radians, clockwise from north.
    public float Heading { get; private set; }

    private Vector3 _from;
    private float _headingFrom;
    private int _begun;
    private int _updates = 1;

    /// Moves it to a place within so many updates. Distant movers are not moved in every update.
    public void MoveTo(Vector3 position, float heading, int updates = 1)
    {
        var now = Current.HostOrNone?.Clock.Frame ?? 0;
        var hasJumped = Vector3.DistanceSquared(position, Position) > LongestStep * LongestStep;
        (_from, _headingFrom) = hasJumped ? (position, heading) : PlaceAt(now);
        (Position, Heading) = (position, heading);
        (_begun, _updates) = (now, updates);
    }

    /// The copy to be drawn at a moment, counted in updates. Fractions are allowed.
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
