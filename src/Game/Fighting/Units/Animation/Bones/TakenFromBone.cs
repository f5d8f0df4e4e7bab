namespace Korrin.Units.Animation;

/// Hides the object that the body wears on a bone while this object exists, because it is the same one, now in the hand.
public sealed class TakenFromBone : SceneComponent
{
    public HumanBone Bone { get; init; }
    public required string Worn { get; init; }

    private SceneObject? _worn;

    protected override void OnStarted()
    {
        if (Find<IUnitBoneProvider>(In.Parents)?.GetBone(Bone) is not { } bone)
            return;
        foreach (var child in bone.Children)
            if (child.SceneObject.Name == Worn)
                _worn = child.SceneObject;
        _worn?.IsActive = false;
    }

    protected override void OnGone()
    {
        if (_worn is { IsAlive: true } worn)
            worn.IsActive = true;
    }
}
