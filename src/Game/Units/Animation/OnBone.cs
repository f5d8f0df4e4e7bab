namespace Korrin.Units.Animation;

/// Puts its object on a bone of the body that it belongs to.
public sealed class OnBone : SceneComponent
{
    public HumanBone Bone { get; init; }

    protected override void OnStarted()
    {
        if (Find<IUnitBoneProvider>(In.Parents)?.GetBone(Bone) is { } bone) Transform.AttachTo(bone, Transform.LocalPlace);
    }
}
