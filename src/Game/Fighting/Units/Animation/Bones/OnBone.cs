using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Units.Animation;

/// Puts its object on a bone of the body that it belongs to.
public sealed class OnBone : SceneComponent
{
    public HumanBone Bone { get; init; }

    /// Whether it sits as that hand holds a thing: x comes out of the palm, y runs along the fingers, z towards the thumb.
    public bool IsHeld { get; init; }

    protected override void OnStarted()
    {
        if (Find<IUnitBoneProvider>(In.Parents)?.GetBone(Bone) is not { } bone)
            return;
        var place = Transform.LocalPlace;
        if (IsHeld && Transform.Parent?.SceneObject.Find<Figure>(In.Parents) is { } body)
        {
            var grip = Held.Place(body.Costume.Skeleton.Joints, Bone == HumanBone.LeftHand ? Side.Left : Side.Right);
            place = new(grip.Position + Vector3.Transform(place.Position, grip.Rotation), grip.Rotation * place.Rotation);
        }
        Transform.AttachTo(bone, place);
    }
}
