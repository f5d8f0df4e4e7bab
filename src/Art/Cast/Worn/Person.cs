using static Art.Cast.Regions;

namespace Art.Cast;

/// A person in ordinary clothes, which a document lists.
public sealed class Person : Costume
{
    public Paint Skin { get; init; } = 0xDAA078;
    public Face Face { get; init; } = new();

    /// The colour between the clothes, such as a shirt at the neck; the skin's colour by default.
    public Paint? Shirt { get; init; }
    public Paint? Legs { get; init; }

    public IReadOnlyList<Worn> Wears { get; init; } = [];

    /// The number of smoothing rounds: 2 for figures that are seen close up, 1 for crowds.
    public int Detail { get; init; } = 1;

    protected override Wardrobe Cut()
    {
        var body = Face.Draw(Skin);
        if (Shirt is { } shirt)
            body.Add(On(BodyPart.Torso).And(Below(1.55f)), shirt);
        if (Legs is { } legs)
            body.Add(On(BodyPart.Leg, BodyPart.Foot), legs);
        Gloves.PaintHands(body, Wears);
        var wearer = new Wardrobe(Build, body, detail: Detail);
        if (Build.Features > 0)
            HeadKit.AddEars(wearer, Skin);
        foreach (var piece in Wears)
            piece.Put(wearer);
        return wearer;
    }
}
