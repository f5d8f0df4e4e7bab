namespace Art.Cast;

/// One piece that a person wears or holds, as a document lists it.
public abstract record Worn
{
    public abstract void Put(Wardrobe wearer);
}
