namespace Korrin.Units.CoreUnit.Skills;

public sealed class SpecialEvadeSkillModel : ActiveSkillModel
{
    /// The unit's own skill that it uses to evade.
    public required ActiveSkillModel EvadeSkillModel { get; init; }
    public required TimeBombModel TimeBombModel { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpecialEvadeSkill>(unit, this);
}

/// Drops a bomb and evades from it.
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
        evade.Interrupt(); // an earlier evasion may still be running
        evade.Use(ButtonState.None, []);
        yield return Wait.For(evade.WaitUntilCompleteSkill());
        // This evasion costs no charge of the normal evade skill.
        evade.Reset();
    }
}
