namespace Korrin.Units.CoreUnit.Skills;

public sealed class VavoWaveSkillModel : ActiveSkillModel
{
    /// Its one animation, and a blow for each wave.
    public required ComboModel Combo { get; init; }

    /// The dash down to whom it is for. None: he begins where he is.
    public DashConfig? Approach { get; init; }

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
    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && HasTargetOrPeace();

    protected override Routine SkillSequence()
    {
        yield return Wait.For(ComeDown(Data.Approach));
        yield return Wait.For(StartTrigger(Data.Combo.SingleAnimation));
    }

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
