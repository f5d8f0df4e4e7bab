using static Art.Cast.Regions;

namespace Art.Cast;

/// A six-sided door plate that is thrown as a shield.
public sealed class DoorShield : Costume
{
    public DoorShield() => TextureSize = 512;

    public Paint Rim { get; init; } = 0xA9682F;
    public Paint Ring { get; init; } = 0x6B3A22;
    public Paint Stripe { get; init; } = 0xF6E7BE;
    public Paint Plate { get; init; } = 0x2A2730;
    public Paint Brass { get; init; } = 0xE0A23A;

    public override bool HasBody => false;

    protected override Wardrobe Cut()
    {
        var outwards = -Vector3.UnitZ;
        var along = Joints.ArmDirection.On(Side.Left);
        var aside = Joints.BackOfHand.On(Side.Left);
        var centre = Joints.Standard[Bone.Hips];
        var shield = Wardrobe.ForThing();
        Vector2 OnFace(Spot spot) => new(Vector3.Dot(spot.At - centre, along), Vector3.Dot(spot.At - centre, aside));
        Region Hexagon(float size) =>
            spot =>
            {
                var x = MathF.Abs(OnFace(spot).X);
                var y = MathF.Abs(OnFace(spot).Y);
                return MathF.Max(x * 0.866f + y * 0.5f, y) - size;
            };

        var face = new Pattern(Rim);
        face.Add(Hexagon(0.288f), Ring);
        face.Add(Hexagon(0.268f), Stripe);
        face.Add(Hexagon(0.250f), Plate);
        face.Add(Hexagon(0.250f).And(spot => MathF.Abs(OnFace(spot).X - OnFace(spot).Y * 0.577f) - 0.045f), Stripe);
        face.Add(spot => OnFace(spot).Length() - 0.092f, Ring);
        face.Add(spot => OnFace(spot).Length() - 0.074f, Brass);
        shield.Add(
            Lathe.Turn(
                centre,
                outwards,
                [
                    (0.02f, -0.022f),
                    (0.30f, -0.022f),
                    (0.345f, -0.006f),
                    (0.350f, 0.004f),
                    (0.335f, 0.016f),
                    (0.300f, 0.016f),
                    (0.290f, 0.008f),
                    (0.18f, 0.018f),
                    (0.088f, 0.024f),
                    (0.080f, 0.038f),
                    (0.04f, 0.046f),
                    (0, 0.047f),
                ],
                Bone.Hips,
                6,
                detail: 1.2f
            ),
            face,
            Finish.Enamel
        );
        return shield;
    }
}
