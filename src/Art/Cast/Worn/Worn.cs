namespace Art.Cast;

/// One piece of what somebody wears or holds, as a document lists it.
public abstract record Worn
{
    public abstract void Put(Wardrobe wearer);
}
