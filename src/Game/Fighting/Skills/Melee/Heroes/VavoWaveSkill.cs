namespace Korrin.Units.CoreUnit.Skills;

public sealed class VavoWaveSkillModel : ActiveSkillModel
{
    /// Its one animation, and a blow for each wave.
    public required ComboModel Combo { get; init; }

    /// Metres.
    public float FirstWaveRadius { get; init; }
    public float SecondWaveRadius { get; init; }

    /// Seconds.
    public float SecondWaveDelay { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VavoWaveSkill>(unit, this);
}

/// A ring around the hero, and another one.
public sealed class VavoWaveSkill(IUnit unit, VavoWaveSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VavoWaveSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence() => StartTrigger(Data.Combo.SingleAnimation);

    /// Sends both waves: the second one comes, whatever becomes of the skill.
    protected override void Strike()
    {
        HitAround(UnitBody.Position, Data.FirstWaveRadius, Data.Combo.Attacks[0]);
        StrikeAgain().Forget();
    }

    private async Task StrikeAgain()
    {
        await Wait.Seconds(Data.SecondWaveDelay);
        if (Unit.IsExist)
            HitAround(UnitBody.Position, Data.SecondWaveRadius, Data.Combo.Attacks[1]);
    }
}
