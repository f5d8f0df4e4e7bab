/*
 * Takes the body from one climbable surface to the next. InitializeParameters stores the hit and
 * turns the animator events into actions by name, OnUse registers for those events and starts the
 * sequence, and the sequence eases the body over. Meanwhile the events reach
 * AnimatorEventsListener, which fades the grip of single limbs in and out. The arguments must
 * therefore be read before the events are registered.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Seconds.
public sealed class ClimbOnSurfaceSkillModel : ActiveSkillModel
{
    public float TransitionDuration { get; init; } = 0.4f;

    /// How fast the limbs move, at most 1.
    public float AnimationSpeed { get; init; } = 1;
    public float AttachDuration { get; init; } = 0.1f;
    public float FreeDuration { get; init; } = 0.1f;

    /// The weight of the limbs' inverse kinematics, from 0 to 1.
    public float IkPower { get; init; } = 0.8f;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ClimbOnSurfaceSkill>(unit, this);
}

/// Climbs round an edge on to another wall, hand after hand, and goes on there.
public sealed class ClimbOnSurfaceSkill(IUnit unit, ClimbOnSurfaceSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<ClimbOnSurfaceSkillModel>(unit, model, configs)
{
    /// Metres past the edge.
    private const float BeyondEdge = 0.2f;

    private readonly Dictionary<string, Action> _animatorActions = [];
    private Hit _surface;

    private IUnitIK? Ik => Unit.Animator.Visuals.GetOrCreateIk();
    /// <summary>
    /// Only the top is limited: 1.5 gives 1, while 0.5 stays 0.5.
    /// </summary>
    private float ClimbSpeed => MathF.Min(Data.AnimationSpeed, 1);

    /// Arguments: the edge, the surface behind it, and the animator events that attach and detach limbs.
    protected override void InitializeParameters(object[] args)
    {
        // The edge is only checked for its type and then dropped. A null in any of the four places
        // fails the match and throws.
        if (
            args
            is not [
                Vector3,
                Hit surface,
                IReadOnlyDictionary<Limb, AnimatorEventId> attachEvents,
                IReadOnlyDictionary<Limb, AnimatorEventId> freeEvents,
                ..,
            ]
        )
            throw new ArgumentException("Wrong incoming arguments for skill " + TypeName);
        _surface = surface;
        // Add throws on a name that is already present, so a second use would fail without this. A
        // name shared by two of the added entries throws as well.
        _animatorActions.Clear();
        foreach (var (limb, name) in attachEvents)
            if (limb is Limb.LeftHand or Limb.RightHand)
                _animatorActions.Add(name!, () => AttachBonePosition(limb));
        // Every limb in this map can be freed, but only hands are attached above.
        foreach (var (limb, name) in freeEvents)
            _animatorActions.Add(name!, () => Ik?.GetPosition(limb).SetWeight(0, Data.FreeDuration));
    }

    protected override bool KeepsToWall => true;

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Gravity = false;
        Unit.Animator.State.IsClimbing = true;
        Ik?.Enable = true;
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        yield return Wait.Frame;
        Unit.Animator.State.IsClimbing = true;
        Unit.Animator.State.ClimbSpeed = ClimbSpeed;
        // The turn that takes the old up to the new normal also carries forward round the edge.
        // With up (1, 0, 0), forward (0, 1, 0) and normal (0, 1, 0), forward becomes (-1, 0, 0).
        var forward = Quaternion.Between(UnitBody.Transform.Up, _surface.Normal) * UnitBody.Forward;
        Unit.Animator.Driver.SetTrigger(UnitAnimatorUtility.ForceClimbingTriggerHash);
        yield return Wait.For(
            Unit.EaseBody(
                _surface.Point + forward * BeyondEdge,
                Quaternion.Look(forward, _surface.Normal),
                Data.TransitionDuration,
                () => Unit.Animator.State.ClimbSpeed = ClimbSpeed
            )
        );
    }

    /// <summary>
    /// Gravity stays off and IsClimbing stays true here, so the climb can go on. Only an
    /// interruption lets go of the wall.
    /// </summary>
    protected override void OnSkillComplete() => UnregisterAnimatorEvents();

    protected override void OnInterrupt()
    {
        UnregisterAnimatorEvents();
        Unit.LetGoOfWall();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (_animatorActions.TryGetValue(eventName, out var action))
            action();
    }

    private void AttachBonePosition(Limb hand)
    {
        Ik?.GetPosition(hand).SetWeight(Data.IkPower, Data.AttachDuration);
        Ik?.GetPosition(hand).SetPosition(Unit.Detector.ClimbBonePosition(hand));
    }
}
