namespace Art.Cast;

/// What somebody looks like: a build, and what is worn on it. Documents below assets/Cast fill in colours and lengths.
public abstract class Costume : Asset
{
    /// The name under which the game asks for it: a unit, or an outfit.
    public string Id { get; init; } = "";
    public Build Build { get; init; } = Build.Standard;

    /// The bones. All costumes of one build share theirs.
    public virtual BodySkeleton Skeleton => BodySkeleton.Of(Build);

    /// The way of moving: that of a motion book, or of several with blanks between.
    public string Manner
    {
        get => field ?? GetType().Name;
        init;
    }

    /// Whether there is a body. Things have none: all of them hangs on one bone.
    public virtual bool HasBody => true;

    /// Texels along the edge of what is painted for it.
    public int TextureSize { get; init; } = 1024;

    /// What is worn over the rest.
    public IReadOnlyList<Worn> Extras { get; init; } = [];

    /// Things that can leave their owner, such as a thrown shield: they are figures of their own.
    public virtual IReadOnlyList<Carried> Carries => [];

    /// The same with a bare head, for whoever puts on another hat; itself when there is nothing to take off.
    public virtual Costume WithoutHat() => this;

    /// Puts everything on a body, at rest.
    public Wardrobe Dress()
    {
        var wearer = Cut();
        foreach (var piece in Extras)
            piece.Put(wearer);
        return wearer;
    }

    protected abstract Wardrobe Cut();
}
