namespace Art.Cast;

/// A thing in a hand that always stays there and is part of the figure. A thing that can be dropped or thrown is a figure of its own,
/// placed at `Place`.
public sealed record Held(Costume Thing) : Worn
{
    public Side Hand { get; init; }

    /// The middle of a closed hand at rest. A pole in it runs along z, towards the thumb's side.
    public static Vector3 Centre(Side side) =>
        Joints.Standard[Bone.RightHand.On(side)] + (Joints.ArmDirection * 0.088f - Joints.BackOfHand * 0.030f).On(side);

    /// The rotation of a thing in a hand: its x points out of the palm, y along the fingers, z towards the thumb. In the left hand x points
    /// out of the back of the hand.
    public static Quaternion Turn(Side side)
    {
        var x = (-Joints.BackOfHand).On(side) * side.Sign();
        var y = Joints.ArmDirection.On(side);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, 0, 0, 1, 0, 0, 0, 0, 1));
    }

    /// The place of a thing relative to the hand's bone of a build.
    public static Place Place(Joints joints, Side side) =>
        new(joints.Fit(Centre(side), Bone.RightHand.On(side)) - joints[Bone.RightHand.On(side)], Turn(side));

    public override void Put(Wardrobe wearer)
    {
        var hand = Bone.RightHand.On(Hand);
        Fasten(Thing, wearer, hand, wearer.Joints.Fit(Centre(Hand), hand), Turn(Hand), wearer.Joints.Scale);
    }

    /// Makes a thing part of its wearer, fixed to a bone.
    internal static void Fasten(Costume thing, Wardrobe wearer, Bone bone, Vector3 at, Quaternion turn, float size)
    {
        var origin = Joints.Standard[Bone.Hips];
        foreach (var piece in thing.Dress().Pieces)
            wearer.Add(
                new Piece
                {
                    Points = Array.ConvertAll(piece.Points, point => at + Vector3.Transform(point - origin, turn) * size),
                    // The paint keeps its place on the thing.
                    Standard = piece.Standard,
                    Weights = [.. piece.Weights.Select(_ => (SkinWeights)bone)],
                    Quads = piece.Quads,
                    Charts = piece.Charts,
                    Pattern = piece.Pattern,
                    Finish = piece.Finish,
                }
            );
    }
}
