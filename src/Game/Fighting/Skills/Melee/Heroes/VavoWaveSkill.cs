namespace Korrin.Units.CoreUnit.Skills;

public sealed class VavoWaveSkillModel : ActiveSkillModel
{
    /// Has a single animation and one attack for each wave.
    public required ComboModel Combo { get; init; }

    /// The dash to the target. Null: the hero starts on the spot.
    public DashConfig? Approach { get; init; }

    /// Metres.
    public float FirstWaveRadius { get; init; }
    public float SecondWaveRadius { get; init; }

    /// Seconds.
    public float SecondWaveDelay { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VavoWaveSkill>(unit, this);
}

/// Sends two ring-shaped shock waves around the hero.
public sealed class VavoWaveSkill(IUnit unit, VavoWaveSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VavoWaveSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        yield return Wait.For(ComeNear(Data.Approach));
        yield return Wait.For(StartTrigger(Data.Combo.SingleAnimation));
    }

    /// Starts both waves. The second one follows even when the skill has ended.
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
