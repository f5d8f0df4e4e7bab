/*
 * Three skills for a unit in the air, steered by its attributes. IsAvailable looks at the
 * attributes to decide whether the button counts, and the sequence then makes the change, if there
 * is one. The first adds Falling, the second changes nothing itself, and the third removes the air
 * attributes and the broom.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Ends a glide.
public sealed class ApplyFallingAttributeSkillModel : ActiveSkillModel
{
    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ApplyFallingAttributeSkill>(unit, this);
}

public sealed class ApplyFallingAttributeSkill(IUnit unit, ApplyFallingAttributeSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<ApplyFallingAttributeSkillModel>(unit, model, configs)
{
    /// <summary>
    /// The gliding check comes on top of the base rules, whereas the other two skills replace those
    /// rules with their own.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState) && Unit.HasAttribute(GlidingInAir);

    protected override Routine SkillSequence()
    {
        // GlidingInAir is not removed here; only Falling is applied.
        Unit.State.Attributes.TryApply(Falling);
        yield break;
    }
}

/// The button for losing height while hovering. The hover movement reads the button state itself.
public sealed class AltitudeReductionSkillModel : ActiveSkillModel
{
    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<AltitudeReductionSkill>(unit, this);
}

public sealed class AltitudeReductionSkill(IUnit unit, AltitudeReductionSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<AltitudeReductionSkillModel>(unit, model, configs)
{
    /// <summary>
    /// Any one of the air attributes is enough, but a charge must be left.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        !IsRunning && family == Family && CanTriggerUse(buttonState) && HasCharges && Unit.HasAnyAttribute(AirAttributes);

    protected override Routine SkillSequence()
    {
        // The skill counts as running for this one frame, which blocks another use until it is
        // over.
        yield return Wait.Frame;
    }
}

/// Ends a flight of any kind, but not during a broom race. There the hero can only get off by landing.
public sealed class CancelFlightSkillModel : ActiveSkillModel
{
    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<CancelFlightSkill>(unit, this);
}

public sealed class CancelFlightSkill(IUnit unit, CancelFlightSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<CancelFlightSkillModel>(unit, model, configs)
{
    /// <summary>
    /// Charges are not checked, so running out of them doesn't keep the unit in flight.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        !IsRunning && family == Family && CanTriggerUse(buttonState) && Unit.HasAnyAttribute(AirAttributes) && !Unit.HasAttribute(Racing);

    protected override Routine SkillSequence()
    {
        yield return Wait.Frame;
        Unit.State.Attributes.TryRemove(AirAttributes);
        // A unit without equipment skips this step and still loses its air attributes.
        Unit.Equipment?.BroomSlot.Unequip();
        yield return Wait.Frame;
    }
}
