using static Art.Cast.Regions;

namespace Art.Cast;

/// A coat: a close upper part cut from the body's surface, and loose skirts from the belt down.
public sealed record Coat
{
    /// Height of the hem on the standard build, in metres.
    public float Hem { get; init; } = 0.45f;

    /// How far the hem stands out from the hips.
    public float Flare { get; init; } = 0.10f;

    /// Degrees that are left open in front, at the belt and at the hem.
    public float Gap { get; init; } = 16;
    public float HemGap { get; init; } = 40;

    public float Looseness { get; init; } = 0.018f;
    public float Cuff { get; init; } = 0.010f;

    /// Metres along the arm where the sleeve ends.
    public float Sleeve { get; init; } = 0.53f;
    public float Belt { get; init; } = 1.055f;

    /// Metres by which the front is shorter than the back.
    public float Cutaway { get; init; }
    public Finish Finish { get; init; } = Finish.Cloth;

    private const int Folds = 14;
    private const int Links = 6;

    public void Put(Wardrobe wearer, Pattern pattern)
    {
        Region upper = spot =>
            spot.Part switch
            {
                BodyPart.Torso => MathF.Max(1.005f - spot.At.Y, spot.At.Y - 1.548f - 0.12f * MathF.Max(0, -spot.At.Z)),
                BodyPart.Arm or BodyPart.Hand => AlongArm(spot.At) - Sleeve,
                _ => 1,
            };
        wearer.Add(Garment.Cut(wearer, upper, Thickness, pattern, Finish, 10));

        var columns = Enumerable
            .Range(0, Folds)
            .Select(fold =>
            {
                var place = (float)fold / (Folds - 1);
                return Enumerable
                    .Range(0, Links + 1)
                    .Select(node =>
                    {
                        var down = (float)node / Links;
                        var open = float.Lerp(Gap, HemGap, down) / 2;
                        var angle = float.Lerp(open, 360 - open, place) * MathF.PI / 180;
                        var (sin, cos) = MathF.SinCos(angle);
                        var hem = Hem + Cutaway * (0.5f + 0.5f * cos);
                        var away = Looseness + 0.012f + Flare * MathF.Pow(down, 0.8f);
                        return new Vector3(
                            sin * (0.152f + 0.022f * MathF.Min(1, down * 4) + away),
                            float.Lerp(Belt, hem, down),
                            cos * (0.098f + 0.02f * MathF.Min(1, down * 4) + away) - 0.004f
                        );
                    })
                    .ToArray();
            })
            .ToArray();
        Sheet.Hang(wearer, Bone.Hips, columns, 0.012f, pattern, Finish, stiffness: 0.08f, drag: 0.03f, radius: 0.050f);
    }

    private float Thickness(Vector3 at)
    {
        var arm = AlongArm(at);
        return arm > 0.12f && MathF.Abs(at.X) > 0.22f ? Looseness * 0.8f + Cuff * MathF.Max(0, arm - 0.25f) / 0.28f : Looseness;
    }
}
