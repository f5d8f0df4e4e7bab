namespace Art.Cast;

/// A long pole that ends in a flat blade of bound twigs. It lies along z, with the blade at the back.
public sealed class Broom : Costume
{
    public Paint Wood { get; init; } = 0x8A5A34;
    public Paint Bands { get; init; } = 0x2B4FA8;
    public Paint Twigs { get; init; } = 0xD9A95C;
    public Paint Gaps { get; init; } = 0xB67F3A;

    /// The width factor of the blade.
    public float Fullness { get; init; } = 1;

    /// Things that the owner has attached. Places are in metres from the grip.
    public IReadOnlyList<Form> Forms { get; init; } = [];

    public override bool HasBody => false;

    protected override Wardrobe Cut()
    {
        const float handle = 0.85f;
        const float neck = 0.35f;
        var broom = Wardrobe.ForThing();
        var centre = Joints.Standard[Bone.Hips];
        var towardsBlade = -Vector3.UnitZ;
        Vector3 At(float along) => centre + towardsBlade * along;
        float Along(Spot spot) => Vector3.Dot(spot.At - centre, towardsBlade);
        var wood = new Pattern(Wood).Add(spot => MathF.Abs(Along(spot)) - 0.09f, Bands).Add(spot => Along(spot) + handle - 0.05f, Bands);
        broom.Add(
            Loft.Along([At(-handle), At(-handle * 0.3f), At(neck * 0.4f), At(neck)], _ => (0.0135f, 0.0135f), _ => Bone.Hips, 8, 8),
            wood,
            Finish.Leather
        );
        var twigs = new Pattern(Twigs)
            .Add(spot => MathF.Sin((spot.At - centre).X * 700 + (spot.At - centre).Y * 500) * 0.0015f, Gaps)
            .Add(spot => MathF.Abs(Along(spot) - neck - 0.10f) - 0.022f, Bands)
            .Add(spot => MathF.Abs(Along(spot) - neck - 0.24f) - 0.014f, Bands);
        broom.Add(
            Loft.Along(
                [At(neck - 0.02f), At(neck + 0.10f), At(neck + 0.28f), At(neck + 0.46f), At(neck + 0.56f)],
                place => (0.018f + 0.082f * Fullness * MathF.Pow(MathF.Sin(MathF.Min(1, place * 1.12f) * MathF.PI * 0.58f), 1.6f), 0.016f),
                _ => Bone.Hips,
                14,
                10,
                Vector3.UnitY
            ),
            twigs,
            Finish.Cloth
        );
        foreach (var form in Forms)
            form.Add(broom, centre);
        return broom;
    }
}
