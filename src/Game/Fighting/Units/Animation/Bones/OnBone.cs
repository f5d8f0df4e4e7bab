using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Units.Animation;

/// Attaches its object to a bone of the body.
public sealed class OnBone : SceneComponent
{
    public HumanBone Bone { get; init; }

    /// Whether the object is turned as if the hand held it: X points out of the palm, Y along the fingers, Z towards the thumb.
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
