namespace Art.Cast;

/// What somebody looks like: a build, and what is worn on it. Documents below assets/Cast fill in colours and lengths.
public abstract class Costume : Asset
{
    public Build Build { get; init; } = Build.Standard;

    /// Whose way of moving it has: that of a motion book.
    public string Manner { get => field ?? GetType().Name; init; }

    /// Texels along the edge of what is painted for it.
    public int TextureSize { get; init; } = 1024;

    /// Puts everything on a body, at rest.
    public abstract Wardrobe Dress();
}
