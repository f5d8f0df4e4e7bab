namespace Korrin.Units.CoreUnit.Skills;

public sealed class SuicideSkillModel : ActiveSkillModel
{
    /// Effects and sounds of the death. Its damage is always fatal.
    public DamageObject FatalDamage { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SuicideSkill>(unit, this);
}

/// Kills the unit that uses it, for example one that lives only for a while.
public sealed class SuicideSkill(IUnit unit, SuicideSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<SuicideSkillModel>(unit, model, configs)
{
    public override bool IsAvailable(string family, ButtonState buttonState) => true;

    protected override Routine SkillSequence()
    {
        var damage = ConstructDamage(Data.FatalDamage);
        damage.Data.Damage = int.MaxValue;
        damage.TemporaryData.Inflictor = null;
        damage.TemporaryData.Priority = int.MaxValue;
        Unit.CombatManager.TakeHit(damage);
        yield return Wait.Frame;
    }
}
