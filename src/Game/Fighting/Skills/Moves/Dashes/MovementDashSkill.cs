namespace Korrin.Units.CoreUnit.Skills;

public sealed class MovementDashSkillModel : ActiveSkillModel
{
    /// The passive skill that makes the unit fast for its duration.
    public PassiveSkillModel? PassiveSkill { get; init; }
    public AnimatorTriggerInfo DashAnimation { get; init; } = new();

    /// The attributes that the unit has meanwhile.
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MovementDashSkill>(unit, this);
}

/// A burst of speed. A standing unit is pushed ahead, a running unit keeps its direction.
public sealed class MovementDashSkill(IUnit unit, MovementDashSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<MovementDashSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        if (Data.PassiveSkill is { } speed)
            Unit.CombatManager.PassiveSkills?.Add(speed);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.BlockRunAnimation);
        Unit.State.Attributes.TryApply(Data.Attributes);
        var duration = Unit.Animator.SetTrigger(Data.DashAnimation);
        for (var time = 0f; time < duration; time += Clock.Delta)
        {
            if (Unit.State.MoveDirection.IsZero())
                UnitBody.Move(UnitBody.Forward * (Unit.Movement.RunSpeed * Clock.Delta));
            yield return Wait.Frame;
        }
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.BlockRunAnimation);
        Unit.State.Attributes.TryRemove(Data.Attributes);
        base.FinalizeSkill();
    }
}
