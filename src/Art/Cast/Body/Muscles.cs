namespace Art.Cast;

/// Soft bumps and dents pressed into the smooth body, placed on the standard build and shared by both sides.
public static class Muscles
{
    /// A place and its reach along x, y and z, and how far the skin is raised there, all in metres.
    private readonly record struct Bump(Vector3 At, Vector3 Reach, float Rise)
    {
        public float RiseAt(Vector3 place)
        {
            var near = 1 - ((place - At) / Reach).LengthSquared();
            return near > 0 ? Rise * near * near : 0;
        }
    }

    /// The nose: ridge, tip and wings.
    private static readonly Bump[] Nose =
    [
        new(new(0.000f, 1.738f, 0.112f), new(0.0135f, 0.040f, 0.040f), 0.015f),
        new(new(0.000f, 1.720f, 0.116f), new(0.0150f, 0.015f, 0.040f), 0.013f),
        new(new(0.011f, 1.715f, 0.104f), new(0.0100f, 0.010f, 0.020f), 0.004f),
    ];

    private static readonly Bump[] Face =
    [
        // Eye socket, cheekbone, lips.
        new(new(0.031f, 1.756f, 0.092f), new(0.024f, 0.017f, 0.040f), -0.0080f),
        new(new(0.048f, 1.734f, 0.076f), new(0.030f, 0.022f, 0.036f), 0.005f),
        new(new(0.000f, 1.690f, 0.103f), new(0.026f, 0.012f, 0.030f), 0.004f),
    ];

    /// The features of a hard face: brow, hollow cheeks, chin, corners of the jaw.
    private static readonly Bump[] HardFace =
    [
        new(new(0.027f, 1.782f, 0.095f), new(0.034f, 0.012f, 0.035f), 0.0045f),
        new(new(0.048f, 1.700f, 0.070f), new(0.028f, 0.030f, 0.040f), -0.005f),
        new(new(0.000f, 1.661f, 0.100f), new(0.026f, 0.018f, 0.035f), 0.006f),
        new(new(0.058f, 1.684f, 0.012f), new(0.030f, 0.030f, 0.040f), 0.005f),
    ];

    private static readonly Vector3 Shoulder = Joints.Standard[Bone.RightUpperArm];
    private static readonly Vector3 Elbow = Joints.Standard[Bone.RightLowerArm];

    private static readonly Bump[] Athletic =
    [
        // Trapezius, breast, midline of the belly, shoulder blade.
        new(new(0.085f, 1.565f, -0.035f), new(0.080f, 0.060f, 0.070f), 0.016f),
        new(new(0.085f, 1.420f, 0.110f), new(0.090f, 0.062f, 0.070f), 0.020f),
        new(new(0.000f, 1.220f, 0.100f), new(0.030f, 0.170f, 0.060f), -0.004f),
        new(new(0.000f, 1.300f, -0.110f), new(0.025f, 0.240f, 0.060f), -0.014f),
        new(new(0.090f, 1.440f, -0.120f), new(0.070f, 0.090f, 0.060f), 0.010f),
        // Shoulder cap, upper arm before and behind, forearm.
        new(OnArm(Shoulder, 0.050f, 0.060f, 0.000f), new(0.100f, 0.085f, 0.100f), 0.022f),
        new(OnArm(Shoulder, 0.165f, 0.000f, 0.050f), new(0.075f, 0.070f, 0.045f), 0.012f),
        new(OnArm(Shoulder, 0.140f, -0.010f, -0.055f), new(0.080f, 0.075f, 0.050f), 0.012f),
        new(OnArm(Elbow, 0.065f, 0.015f, 0.030f), new(0.070f, 0.065f, 0.055f), 0.008f),
        // Buttock, front and side of the thigh, kneecap, calf.
        new(new(0.085f, 0.965f, -0.105f), new(0.085f, 0.090f, 0.080f), 0.020f),
        new(new(0.110f, 0.730f, 0.080f), new(0.070f, 0.200f, 0.070f), 0.012f),
        new(new(0.170f, 0.760f, 0.010f), new(0.050f, 0.220f, 0.070f), 0.010f),
        new(new(0.110f, 0.520f, 0.060f), new(0.036f, 0.050f, 0.040f), 0.010f),
        new(new(0.132f, 0.385f, -0.060f), new(0.050f, 0.110f, 0.060f), 0.014f),
        new(new(0.088f, 0.360f, -0.050f), new(0.040f, 0.100f, 0.060f), 0.009f),
    ];

    /// A place on the resting arm: metres along it, towards the back of the hand, and forwards.
    private static Vector3 OnArm(Vector3 joint, float along, float up, float forward) =>
        joint + Joints.ArmDirection * along + Joints.BackOfHand * up + Vector3.UnitZ * forward;

    private static readonly Bump Bust = new(new(0.074f, 1.398f, 0.125f), new(0.078f, 0.078f, 0.085f), 0.046f);
    private static readonly Bump BustSide = new(new(0.082f, 1.385f, 0.105f), new(0.070f, 0.060f, 0.060f), 0.016f);

    public static void Sculpt(Vector3[] points, Vector3[] normals, Vector3[] standard, Build build, float scale)
    {
        for (var i = 0; i < points.Length; i++)
        {
            var place = standard[i] with { X = MathF.Abs(standard[i].X) };
            var rise = 0f;
            foreach (var bump in Athletic)
                rise += bump.RiseAt(place) * build.Muscle;
            foreach (var bump in Face)
                rise += bump.RiseAt(place) * build.Head * build.Features;
            foreach (var bump in Nose)
                rise += bump.RiseAt(place) * build.Head * build.Features * build.Nose;
            foreach (var bump in HardFace)
                rise += bump.RiseAt(place) * build.Head * build.Features * MathF.Max(0, build.Jaw * 3 - 2);
            rise += (Bust.RiseAt(place) + BustSide.RiseAt(place)) * build.Bust;
            points[i] += normals[i] * rise * scale;
        }
    }
}
