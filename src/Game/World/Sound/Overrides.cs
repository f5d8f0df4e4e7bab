namespace Korrin.World;

/// What several owners want for the sound. Each owner has one wish; the one with the highest priority counts.
internal sealed class Overrides<TPriority, TValue>
{
    private readonly List<Wish> _wishes = [];

    /// The values, the most important first; equal ones in the order in which their owners came.
    public IEnumerable<TValue> Values => _wishes.OrderByDescending(wish => wish.Priority).Select(wish => wish.Value);

    /// Sets the owner's wish. The result removes it, unless the owner has a newer one by then: it is false if there was nothing to remove.
    public Func<bool> Set(string ownerId, TPriority priority, TValue value)
    {
        var wish = new Wish(ownerId, priority, value);
        var index = _wishes.FindIndex(old => old.OwnerId == ownerId);
        if (index >= 0)
            _wishes[index] = wish;
        else
            _wishes.Add(wish);
        return () => _wishes.Remove(wish);
    }

    public bool Remove(string ownerId) => _wishes.RemoveAll(wish => wish.OwnerId == ownerId) > 0;

    private sealed class Wish(string ownerId, TPriority priority, TValue value)
    {
        public string OwnerId => ownerId;
        public TPriority Priority => priority;
        public TValue Value => value;
    }
}
