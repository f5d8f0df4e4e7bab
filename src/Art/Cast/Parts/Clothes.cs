using static Art.Cast.Regions;

namespace Art.Cast;

/// Everyday clothes, cut from the body's surface by a few lengths.
public static class Clothes
{
    /// Heights in metres on the standard build.
    public static void AddTrousers(Wardrobe wearer, Pattern cloth, float from = 1.06f, float to = 0.10f, float looseness = 0.014f) =>
        wearer.Add(
            Garment.Cut(
                wearer,
                spot =>
                    spot.Part switch
                    {
                        BodyPart.Torso => spot.At.Y - from,
                        BodyPart.Leg => to - spot.At.Y,
                        _ => 1,
                    },
                at => looseness * (0.7f + 0.5f * MathF.Sin(Math.Clamp(at.Y, 0, 1) * MathF.PI)),
                cloth,
                Finish.Cloth,
                8
            )
        );

    /// A shirt or jacket. Sleeves are in metres from the shoulder; negative means none.
    public static void AddTop(
        Wardrobe wearer,
        Pattern cloth,
        float hem = 1.00f,
        float sleeves = 0.54f,
        float looseness = 0.016f,
        float neck = 1.548f,
        Finish? finish = null
    )
    {
        Region top = spot =>
            spot.Part switch
            {
                BodyPart.Torso => MathF.Max(hem - spot.At.Y, spot.At.Y - neck - 0.12f * MathF.Max(0, -spot.At.Z)),
                BodyPart.Arm or BodyPart.Hand => AlongArm(spot.At) - MathF.Max(sleeves, 0.02f),
                _ => 1,
            };
        wearer.Add(Garment.Cut(wearer, top, _ => looseness, cloth, finish ?? Finish.Cloth, 10));
    }

    public static void AddBoots(Wardrobe wearer, Pattern leather, float to = 0.30f, float thickness = 0.012f) =>
        wearer.Add(
            Garment.Cut(
                wearer,
                Below(to).And(On(BodyPart.Leg, BodyPart.Foot)),
                at => at.Y > to - 0.06f ? thickness + 0.006f : thickness,
                leather,
                Finish.Leather,
                4
            )
        );

    public static void AddCollar(Wardrobe wearer, Pattern cloth, float height = 0.07f, float looseness = 0.020f) =>
        wearer.Add(
            Garment.Cut(
                wearer,
                spot =>
                    spot.Part is BodyPart.Torso or BodyPart.Head
                        ? MathF.Max(1.538f - spot.At.Y, spot.At.Y - 1.540f - height + 0.3f * spot.At.Z)
                        : 1,
                at => looseness + 0.20f * MathF.Max(0, at.Y - 1.55f),
                cloth,
                Finish.Cloth,
                12
            )
        );

    public static void AddBelt(Wardrobe wearer, Pattern leather, float height = 1.055f, float width = 0.042f, float lift = 0.016f) =>
        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(height), width, 0.012f, lift, closed: true), leather, Finish.Leather);
}
