namespace Art.Cast;

/// A thing made of simple solids, which a document lists. In a hand, x points out of the palm, y along the fingers, z towards the thumb.
public sealed class Prop : Costume
{
    public Prop()
    {
        TextureSize = 256;
        Build = Build.Standard;
    }

    public IReadOnlyList<Form> Forms { get; init; } = [];

    public override bool HasBody => false;

    protected override Wardrobe Cut()
    {
        var thing = Wardrobe.ForThing();
        foreach (var form in Forms)
            form.Add(thing, Joints.Standard[Bone.Hips]);
        return thing;
    }
}
