namespace Engine.Rendering;

/// The posture of a figure in the scenery, in radians. All zero is upright with the arms down. Trunk: lean, metres that the hips are lower,
/// nod and turn of the head. Each arm: forwards, sideways, elbow, inwards. Legs: left thigh and knee, then the right ones.
/// For birds and wheels only the lean counts: it raises the wings or turns the wheel.
public readonly record struct SceneryPose(Vector4 Trunk, Vector4 Left, Vector4 Right, Vector4 Legs)
{
    public static SceneryPose Lerp(in SceneryPose from, in SceneryPose to, float share) =>
        new(
            Vector4.Lerp(from.Trunk, to.Trunk, share),
            Vector4.Lerp(from.Left, to.Left, share),
            Vector4.Lerp(from.Right, to.Right, share),
            Vector4.Lerp(from.Legs, to.Legs, share)
        );
}
