namespace Art.Cast;

/// A body that isn't human. Its front legs use the arm bones, and its wings the helper bones of the groin.
public abstract class Creature : Costume
{
    private protected const Bone Wing = Bone.RightGroin;
    private protected const Bone WingTip = Bone.RightKnee;

    /// The size factor; young animals are smaller.
    public float Size { get; init; } = 1;

    /// Adds a tube along the body. Its points follow different bones along the way.
    private protected static void AddTrunk(
        Wardrobe body,
        IReadOnlyList<(Vector3 At, float Width, float Height, Bone Bone)> rings,
        Pattern pattern,
        Finish finish,
        int sides = 12
    )
    {
        var cage = Loft.Along(
            [.. rings.Select(ring => ring.At)],
            place => (Mix(place, ring => ring.Width), Mix(place, ring => ring.Height)),
            Weights,
            rings.Count * 2,
            sides,
            Vector3.UnitY,
            detail: 1.3f
        );
        body.Add(cage, pattern, finish, 1);

        float Mix(float place, Func<(Vector3, float Width, float Height, Bone), float> part)
        {
            var (from, share) = Span(place);
            return float.Lerp(part(rings[from]), part(rings[from + 1]), share * share * (3 - 2 * share));
        }

        SkinWeights Weights(float place)
        {
            var (from, share) = Span(place);
            return rings[from].Bone == rings[from + 1].Bone
                ? rings[from].Bone
                : SkinWeights.Mix(rings[from].Bone, rings[from + 1].Bone, share);
        }

        (int From, float Share) Span(float place)
        {
            var at = place * (rings.Count - 1);
            var from = Math.Min((int)at, rings.Count - 2);
            return (from, at - from);
        }
    }

    /// Adds upper and lower leg with a paw, on both sides.
    private protected static void AddLegs(
        Wardrobe body,
        Joints joints,
        Bone upper,
        Bone lower,
        Bone paw,
        Vector3 toes,
        float thick,
        float thin,
        Pattern pattern,
        Finish finish
    )
    {
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            Bone a = upper.On(side);
            Bone b = lower.On(side);
            Bone c = paw.On(side);
            var ankle = joints[c];
            var end = ankle + toes.On(side);
            AddTrunk(
                body,
                [
                    (joints[a] + (joints[a] - joints[b]) * 0.25f, thick * 0.9f, thick * 0.9f, a),
                    (Vector3.Lerp(joints[a], joints[b], 0.4f), thick, thick * 1.1f, a),
                    (joints[b], thin * 1.15f, thin * 1.15f, b),
                    (Vector3.Lerp(joints[b], ankle, 0.6f), thin, thin, b),
                    (ankle, thin, thin * 0.9f, c),
                    (Vector3.Lerp(ankle, end, 0.6f), thin * 1.5f, thin * 0.7f, c),
                    (end, thin * 1.2f, thin * 0.5f, c),
                ],
                pattern,
                finish,
                8
            );
        }
    }
}
