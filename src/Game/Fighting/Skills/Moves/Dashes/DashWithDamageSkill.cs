namespace Korrin.Units.CoreUnit.Skills;

public sealed class DashWithDamageSkillModel : ActiveSkillModel
{
    /// Its first attack: the animation moves the unit, and every unit in its way is hit.
    public required ComboModel Combo { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<DashWithDamageSkill>(unit, this);
}

/// Dashes in the direction of the stick, hits everybody on the way, and is invulnerable meanwhile.
public sealed class DashWithDamageSkill(
    IUnit unit,
    DashWithDamageSkillModel model,
    IConfigProviderService configs,
    IInputManager inputManager
) : RushSkill<DashWithDamageSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        Unit.State.Attributes.TryApply(UnitAttributesUtility.Evading);
        StateMachine.Enter<TurnToJoystickDirectionState, Vector2>(inputManager.Input.Value.Direction);
        yield return Wait.For(StartTrigger(Data.Combo.Attacks[0].AttackTrigger));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.START_LONG_ATTACK)
            StartTouching(Data.Combo.Attacks[0]);
        else if (eventName == AnimatorEventsConfig.STOP_LONG_ATTACK)
            StopTouching();
    }
}
