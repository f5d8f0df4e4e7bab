namespace DefaultUtils;

/// A value for which several owners may ask at a time. The latest request holds; when it is taken back, the one before it holds again, and
/// after the last one the usual value.
public sealed class Requests<T>(T usual)
{
    private readonly List<(object Owner, T Wanted)> _open = [];

    public T Value => _open.Count > 0 ? _open[^1].Wanted : usual;

    /// Replaces an earlier request of the same owner.
    public void Ask(object owner, T wanted)
    {
        TakeBack(owner);
        _open.Add((owner, wanted));
    }

    /// Returns whether the owner had asked. Requests of others remain.
    public bool TakeBack(object owner) => _open.RemoveAll(request => ReferenceEquals(request.Owner, owner)) > 0;
}
