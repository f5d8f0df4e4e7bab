namespace Engine.Loop;

/// Lets an object that nobody minds do the work of several updates in one, and rest in the others. It is ahead of its time then;
/// but it is seen, with all that is below it, to go its way in their course.
public sealed class Stride
{
    private const float LongestWay = 4; // metres; whoever has gone farther has jumped

    private readonly FrameClock _clock = Current.Clock;
    private readonly Transform _root;
    private Place _from;
    private int _begun;
    private int _length;

    public Stride(Transform root)
    {
        _root = root;
        root.Stride = this;
    }

    /// The updates whose work is due now: one as a rule, all of a stride at its beginning, and none in the rest of it.
    public int Updates =>
        IsBroken || IsOver ? 1
        : _clock.Frame == _begun ? _length
        : 0;

    /// Whether the next one may begin.
    public bool IsOver => _clock.Frame >= _begun + _length;

    internal bool IsBroken { get; private set; }

    /// The share of the work that is done and not seen yet.
    internal float Ahead => IsBroken ? 0 : Unseen;

    /// Whether it is seen elsewhere than it is.
    internal bool Glides => _clock.Frame < _begun + _length - 1;

    private float Unseen => Glides ? 1 - (float)(_clock.Frame - _begun + 1) / _length : 0;

    /// Begins a stride of so many updates with this one, before anything has moved the object.
    public void Begin(int updates) => (_from, _begun, _length, IsBroken) = (_root.Place, _clock.Frame, updates, false);

    /// Ends the rest, because something has happened to it. What is seen still catches up.
    public void Break() => IsBroken = true;

    /// Where a place on the object is seen after this update.
    public Place Seen(Place place) => Glides ? Carry(place, _root.Place, SeenRoot()) : place;

    /// The place on the object that is seen there.
    public Place Real(Place seen) => Glides ? Carry(seen, SeenRoot(), _root.Place) : seen;

    private Place SeenRoot()
    {
        var now = _root.Place;
        if (Vector3.DistanceSquared(now.Position, _from.Position) > LongestWay * LongestWay)
            return now;
        var unseen = Unseen;
        return new(Vector3.Lerp(now.Position, _from.Position, unseen), Quaternion.Lerp(now.Rotation, _from.Rotation, unseen));
    }

    private static Place Carry(Place place, Place from, Place to)
    {
        var turn = to.Rotation * Quaternion.Conjugate(from.Rotation);
        return new(to.Position + turn * (place.Position - from.Position), turn * place.Rotation);
    }
}
