namespace Art.Cast;

/// A figure with another hat than its own, for portraits. In play the hat is a separate object on the head.
public sealed class Hatted : Costume
{
    public Hatted(Costume wearer, Costume hat, Vector3 place, float size)
    {
        (Wearer, Hat, Place, Size) = (wearer, hat, place, size);
        (Build, Manner, TextureSize) = (wearer.Build, wearer.Manner, wearer.TextureSize);
    }

    public Costume Wearer { get; }
    public Costume Hat { get; }

    /// Metres relative to the head's joint.
    public Vector3 Place { get; }
    public float Size { get; }
    public override BodySkeleton Skeleton => Wearer.Skeleton;

    protected override Wardrobe Cut()
    {
        var wearer = Wearer.WithoutHat().Dress();
        Held.Fasten(Hat, wearer, Bone.Head, wearer.Joints[Bone.Head] + Place, Quaternion.Identity, Size);
        return wearer;
    }
}
