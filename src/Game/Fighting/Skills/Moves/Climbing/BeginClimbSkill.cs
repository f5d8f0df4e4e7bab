/*
 * Takes the unit from its current pose onto a wall. The sequence looks for the wall and eases the
 * body to it; completion then replaces the `BeginClimbing` attribute with `Climbing`, while an
 * interruption removes `BeginClimbing` and lets go of the wall.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class BeginClimbSkillModel : ActiveSkillModel
{
    /// Seconds.
    public float TransitionDuration { get; init; } = 0.3f;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BeginClimbSkill>(unit, this);
}

/// Attaches the body to the wall ahead, head up.
public sealed class BeginClimbSkill(IUnit unit, BeginClimbSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<BeginClimbSkillModel>(unit, model, configs)
{
    private const float FromWall = 0.2f;

    /// The animation speed of the limbs until they find a hold.
    private const float ClimbSpeed = 0.11f;

    protected override Routine SkillSequence()
    {
        if (!Unit.Detector.HasWallForward(out var wall))
        {
            // The sequence must also break here, because the steps below need the wall's point and
            // normal.
            Interrupt();
            yield break;
        }
        Unit.Animator.State.IsClimbing = true;
        Unit.Animator.State.ClimbSpeed = ClimbSpeed;
        // The target point lies 0.2 out from the surface along its normal. On an upright wall the
        // body's forward axis points up and its up axis away from the wall.
        yield return Wait.For(
            Unit.EaseBody(wall.Point + wall.Normal * FromWall, Quaternion.Look(Vector3.Up, wall.Normal), Data.TransitionDuration)
        );
    }

    protected override void OnSkillComplete()
    {
        // `Climbing` is applied before `BeginClimbing` is removed, so the change leaves no gap
        // between them.
        Unit.State.Attributes.TryApply(Climbing);
        Unit.State.Attributes.TryRemove(BeginClimbing);
    }

    protected override void OnInterrupt()
    {
        Unit.State.Attributes.TryRemove(BeginClimbing);
        Unit.LetGoOfWall();
    }
}
