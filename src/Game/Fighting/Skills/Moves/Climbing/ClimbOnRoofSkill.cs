using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class ClimbOnRoofSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo ClimbTrigger { get; init; } = new();

    /// The size of the body on its way over the edge.
    public CharacterControllerConfig CharacterControllerConfig { get; init; } = new(new(0, 0.5f, 0), 0.35f, 1);
    public float TransitionDuration { get; init; } = 0.35f;

    /// Metres that the hands reach sideways and over the edge.
    public float HandsSideOffset { get; init; } = 0.3f;
    public float HandsForwardOffset { get; init; } = 0.1f;

    /// The offset from the final position of the body back to the edge.
    public Vector3 BodyOffset { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ClimbOnRoofSkill>(unit, this);
}

/// Climbs over the edge of a roof and stands up.
public sealed class ClimbOnRoofSkill(IUnit unit, ClimbOnRoofSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<ClimbOnRoofSkillModel>(unit, model, configs)
{
    private Vector3 _edge;
    private Hit _floor;

    private IUnitIK? Ik => Unit.Animator.Visuals.GetOrCreateIk();

    /// Arguments: the edge, and the hit on the roof behind it.
    protected override void InitializeParameters(object[] args) =>
        (_edge, _floor) = args is [Vector3 edge, Hit floor, ..]
            ? (edge, floor)
            : throw new ArgumentException("Wrong incoming arguments for skill " + TypeName);

    protected override bool KeepsToWall => true;

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Gravity = false;
        Ik?.FreeAllPositions();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var inward = (_floor.Point - _edge).Normalized;
        var standing = Quaternion.Look(inward, _floor.Normal);
        var hold = _edge + inward * Data.HandsForwardOffset;
        var aside = standing * Vector3.Right * Data.HandsSideOffset;
        yield return Wait.EndOfFrame;

        Ik?.Enable = true;
        Hold(Limb.LeftHand, hold - aside, inward);
        Hold(Limb.RightHand, hold + aside, inward);
        var seconds = Unit.Animator.SetTrigger(Data.ClimbTrigger);
        UnitBody.SetColliderSize(Data.CharacterControllerConfig);
        yield return Wait.For(Unit.EaseBody(_edge - standing * Data.BodyOffset, standing, Data.TransitionDuration));
        UnitBody.SetColliderSize(Data.CharacterControllerConfig);
        yield return Wait.Seconds(seconds - Data.TransitionDuration);
    }

    protected override void OnSkillComplete()
    {
        Unit.State.Attributes.TryRemove(ClimbingAttributes);
        Unit.Animator.State.IsClimbing = false;
        Release();
        UnitBody.Forward = UnitBody.Forward.Flat;
    }

    protected override void OnInterrupt()
    {
        Release();
        Unit.LetGoOfWall();
    }

    private void Release()
    {
        Ik?.FreeAllPositions();
        Ik?.GetRotation(Limb.LeftHand).SetWeight(0);
        Ik?.GetRotation(Limb.RightHand).SetWeight(0);
        Ik?.Enable = false;
        UnitBody.Gravity = true;
    }

    /// Lays a hand flat on the roof, with the fingers in the given direction.
    private void Hold(Limb hand, Vector3 position, Vector3 fingers)
    {
        Ik?.GetPosition(hand).SetPosition(position);
        Ik?.GetPosition(hand).SetWeight(1, Data.TransitionDuration);
        Ik?.GetRotation(hand).SetRotation(UnitAnimatorBoneUtility.FlatHand(hand, fingers, _floor.Normal));
        Ik?.GetRotation(hand).SetWeight(1, Data.TransitionDuration);
    }
}
