namespace Art.Cast;

/// The middle of a closed hand at rest. A pole held there runs along z, towards the thumb's side.
public static class Held
{
    public static Vector3 Centre(Side side) =>
        Joints.Standard[Bone.RightHand.On(side)] + (Joints.ArmDirection * 0.088f - Joints.BackOfHand * 0.030f).On(side);
}
