namespace Korrin.Units.Animation;

/// A pose of both wings. All poses of a suit list the same bones in the same order.
public sealed class WingsPose : SceneComponent
{
    public string PoseName { get; init; } = "";
    public IReadOnlyList<ITransformRotationState> BoneRotations { get; init; } = [];

    public void Lerp(WingsPose from, WingsPose to, float lerp)
    {
        for (var i = 0; i < BoneRotations.Count; i++)
            BoneRotations[i].Lerp(from.BoneRotations[i], to.BoneRotations[i], lerp);
    }

    /// Stores the present rotations of the bones as the pose.
    public void FillRotations()
    {
        foreach (var bone in BoneRotations)
            bone.Save();
    }
}
