namespace Art.Cast;

/// The look of a figure: a build, and the things worn on it. Documents below assets/Cast set colours and lengths.
public abstract class Costume : Asset
{
    /// The name by which the game requests it: a unit, or an outfit.
    public string Id { get; init; } = "";
    public Build Build { get; init; } = Build.Standard;

    /// The bones. All costumes of one build share them.
    public virtual BodySkeleton Skeleton => BodySkeleton.Of(Build);

    /// The style of movement: the name of a motion book, or several names with spaces between them.
    public string Manner
    {
        get => field ?? GetType().Name;
        init;
    }

    /// Whether it has a body. Things have none: all their parts follow a single bone.
    public virtual bool HasBody => true;

    /// Pixels along the edge of its texture.
    public int TextureSize { get; init; } = 1024;

    /// Further pieces, worn over the others.
    public IReadOnlyList<Worn> Extras { get; init; } = [];

    /// Things that can leave their owner, such as a thrown shield. They are figures of their own.
    public virtual IReadOnlyList<Carried> Carries => [];

    /// The same costume without a hat, for wearing another one. Returns itself if there is no hat to remove.
    public virtual Costume WithoutHat() => this;

    /// Puts all pieces on a body, at rest.
    public Wardrobe Dress()
    {
        var wearer = Cut();
        foreach (var piece in Extras)
            piece.Put(wearer);
        return wearer;
    }

    protected abstract Wardrobe Cut();
}
