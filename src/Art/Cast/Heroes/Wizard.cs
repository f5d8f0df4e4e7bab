using static Art.Cast.Regions;

namespace Art.Cast;

/// Pupils of the floating clock tower: knee-length coats with stitched constellations, each in another colour, hats with a bent brim, and
/// brooms like long oars.
public abstract class Wizard : Costume
{
    private protected static readonly Build Young = new()
    {
        Head = 1.16f,
        Shoulders = 0.82f,
        Ribs = 0.84f,
        Waist = 0.90f,
        Hips = 0.90f,
        ArmGirth = 0.80f,
        LegGirth = 0.84f,
        Muscle = 0.2f,
        Jaw = 0.92f,
        Neck = 0.84f,
        Hands = 0.95f,
        Youth = 0.55f,
        Features = 0.8f,
    };

    public Paint Cloth { get; init; }
    public Paint Dark { get; init; }
    public Paint Thread { get; init; }
    public Paint Skin { get; init; }
    public Paint Hair { get; init; }
    public Paint Boots { get; init; } = 0x4A2F2A;
    public Face Face { get; init; } = new();

    /// The hat's lean and the factor for its height.
    public float HatLean { get; init; } = 0.35f;
    public float HatHeight { get; init; } = 1;

    public bool HasHat { get; private set; } = true;

    /// The constellation on the coat.
    private protected Func<Vector2, float> Stars { get; init; } = _ => 1;

    private Wizard? _bareheaded;

    public override Costume WithoutHat()
    {
        if (!HasHat)
            return this;
        if (_bareheaded is null)
        {
            _bareheaded = (Wizard)MemberwiseClone();
            _bareheaded.HasHat = false;
        }
        return _bareheaded;
    }

    private protected abstract void AddHair(Wardrobe wearer);

    protected override Wardrobe Cut()
    {
        var body = Face.Draw(Skin);
        body.Add(On(BodyPart.Leg, BodyPart.Foot), Dark);
        body.Add(On(BodyPart.Torso).And(Below(1.53f)), 0xF3EBDD);
        var wearer = new Wardrobe(Build, body);

        var cloth = new Pattern(Cloth);
        cloth.Add(Below(0.545f).And(On(BodyPart.Costume)), Dark);
        cloth.Add(Arm(0.47f), Dark);
        cloth.Add(Wrapped(at => MathF.Abs(at.X) - 0.020f).And(Front), Dark);
        foreach (var height in new[] { 1.45f, 1.35f, 1.25f, 1.15f })
            cloth.Add(Wrapped(at => Stencil.Disc(at, new Vector2(0, height), 0.009f)).And(Front), Thread);
        cloth.Add(Wrapped(Stars), Thread with { Glow = 0.35f });
        new Coat
        {
            Hem = 0.50f,
            Flare = 0.15f,
            Looseness = 0.018f,
            Cuff = 0.026f,
            Sleeve = 0.50f,
            Gap = 10,
            HemGap = 34,
        }.Put(wearer, cloth);

        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.062f), 0.040f, 0.012f, lift: 0.024f, closed: true), Dark, Finish.Leather);
        Region collar = spot =>
            spot.Part is BodyPart.Torso or BodyPart.Head ? MathF.Max(1.540f - spot.At.Y, spot.At.Y - 1.612f + 0.3f * spot.At.Z) : 1;
        wearer.Add(Garment.Cut(wearer, collar, at => 0.020f + 0.22f * MathF.Max(0, at.Y - 1.55f), Dark, Finish.Cloth, 12));
        var boots = new Pattern(Boots).Add(Below(0.025f), 0x241A1C).Add(Above(0.255f), 0x6B463A);
        wearer.Add(
            Garment.Cut(
                wearer,
                Below(0.285f).And(On(BodyPart.Leg, BodyPart.Foot)),
                at => at.Y > 0.2f ? 0.018f : 0.011f,
                boots,
                Finish.Leather,
                4
            )
        );

        AddHair(wearer);
        if (HasHat)
            AddHat(wearer);
        return wearer;
    }

    /// The brim dips before and behind and is bent up at the sides; the crown leans and folds over at the top.
    private void AddHat(Wardrobe wearer)
    {
        var centre = new Vector3(0, 1.826f, -0.006f);
        Vector3 Bend(Vector3 at)
        {
            var distance = MathF.Sqrt(at.X * at.X + at.Z * at.Z);
            var brim = MathF.Max(0, distance - 0.105f);
            var side = at.X * at.X / MathF.Max(distance * distance, 1e-6f);
            var rise = at.Y < 0.03f ? brim * (side * 1.05f - 0.42f) : 0;
            var up = MathF.Max(0, at.Y - 0.03f);
            var fold = MathF.Max(0, up - 0.13f);
            return new Vector3(
                at.X + HatLean * up * up * 1.6f + HatLean * fold * 0.7f,
                at.Y + rise - fold * 0.9f * MathF.Abs(HatLean),
                at.Z * 1.08f - up * 0.22f
            );
        }

        var high = HatHeight;
        var felt = new Pattern(Cloth).Add(
            spot =>
                MathF.Max(MathF.Abs(spot.At.Y - 1.857f - 0.05f * spot.At.Z) - 0.013f, new Vector2(spot.At.X, spot.At.Z).Length() - 0.122f),
            Thread
        );
        wearer.Add(
            Lathe.Turn(
                centre,
                Vector3.UnitY,
                [
                    (0.088f, 0.000f),
                    (0.150f, -0.004f),
                    (0.212f, -0.004f),
                    (0.217f, 0.001f),
                    (0.212f, 0.006f),
                    (0.150f, 0.006f),
                    (0.106f, 0.010f),
                    (0.102f, 0.045f),
                    (0.090f, 0.090f * high),
                    (0.074f, 0.130f * high),
                    (0.055f, 0.170f * high),
                    (0.036f, 0.205f * high),
                    (0.016f, 0.232f * high),
                    (0, 0.240f * high),
                ],
                Bone.Head,
                28,
                Bend
            ),
            felt,
            Finish.Cloth
        );
    }

    public static (float, float) Plait(float place, float radius)
    {
        var size =
            radius * (0.82f + 0.18f * MathF.Abs(MathF.Sin(place * 16))) * (place > 0.9f ? 1.1f - (place - 0.9f) * 7 : 1 - place * 0.25f);
        return (size, size * 0.85f);
    }
}
