namespace Engine.Loop;

/// Lets an unimportant object do the work of several updates in one, and nothing in the others. The object is then ahead of its time, but
/// it is drawn moving evenly through these updates, with all its children.
public sealed class Stride
{
    private const float LongestWay = 4; // metres; a longer way at once is a jump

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

    /// The number of updates whose work is due now: usually 1. Within a stride it is the whole length in the first update, then 0.
    public int Updates =>
        IsBroken || IsOver ? 1
        : _clock.Frame == _begun ? _length
        : 0;

    /// Whether the next stride may begin.
    public bool IsOver => _clock.Frame >= _begun + _length;

    internal bool IsBroken { get; private set; }

    /// The share of the work that is done but not drawn yet.
    internal float Ahead => IsBroken ? 0 : Unseen;

    /// Whether the object is drawn at another place than its real one.
    internal bool Glides => _clock.Frame < _begun + _length - 1;

    private float Unseen => Glides ? 1 - (float)(_clock.Frame - _begun + 1) / _length : 0;

    /// Begins a stride of so many updates with the present one. Call it before the object moves.
    public void Begin(int updates) => (_from, _begun, _length, IsBroken) = (_root.Place, _clock.Frame, updates, false);

    /// Ends the updates without work, because something has happened to the object. The drawn place still catches up.
    public void Break() => IsBroken = true;

    /// The place at which a place on the object is drawn after this update.
    public Place Seen(Place place) => Glides ? Carry(place, _root.Place, SeenRoot()) : place;

    /// The reverse of `Seen`: the real place on the object for a drawn one.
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
