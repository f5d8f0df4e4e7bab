namespace Korrin.Units.Animation;

/// A pose of both wings: the same bones in the same order in all poses of a suit.
public sealed class WingsPose : SceneComponent
{
    public string PoseName { get; init; } = "";
    public IReadOnlyList<ITransformRotationState> BoneRotations { get; init; } = [];

    public void Lerp(WingsPose from, WingsPose to, float lerp)
    {
        for (var i = 0; i < BoneRotations.Count; i++)
            BoneRotations[i].Lerp(from.BoneRotations[i], to.BoneRotations[i], lerp);
    }

    /// Takes the pose from the bones as they stand.
    public void FillRotations()
    {
        foreach (var bone in BoneRotations)
            bone.Save();
    }
}
