namespace Korrin.Units.CoreUnit.Skills;

public sealed class SpecialEvadeSkillModel : ActiveSkillModel
{
    /// The skill of the unit's own by which it gets away.
    public required ActiveSkillModel EvadeSkillModel { get; init; }
    public required TimeBombModel TimeBombModel { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpecialEvadeSkill>(unit, this);
}

/// Leaves a bomb behind and gets away from it.
public sealed class SpecialEvadeSkill(
    IUnit unit,
    SpecialEvadeSkillModel model,
    IConfigProviderService configs,
    ISummonsManager summonsManager
) : AbstractActiveSkill<SpecialEvadeSkillModel>(unit, model, configs)
{
    private int _currentPosture;

    protected override void OnUse(ButtonState buttonState)
    {
        summonsManager.Spawn(
            UnitBody.Position,
            UnitBody.Transform.Rotation,
            Data.TimeBombModel with
            {
                CurrentPosture = _currentPosture++,
            },
            Unit
        );
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var evade = Unit.CombatManager.ActiveSkills!.Get(Data.EvadeSkillModel);
        evade.Interrupt(); // an earlier one may still go on
        evade.Use(ButtonState.None, []);
        yield return Wait.For(evade.WaitUntilCompleteSkill());
        // Getting away this way costs no charge of the common one.
        evade.Reset();
    }
}
