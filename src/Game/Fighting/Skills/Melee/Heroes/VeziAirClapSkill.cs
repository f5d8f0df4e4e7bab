namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziAirClapSkillModel : ActiveSkillModel
{
    /// Its first attack is used for the clap.
    public required ComboModel ComboModel { get; init; }
    public HumanBone AttackBone { get; init; } = HumanBone.RightHand;

    /// Metres.
    public float AttackRadius { get; init; } = 2;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziAirClapSkill>(unit, this);
}

/// Claps, and damages all units around the hand.
public sealed class VeziAirClapSkill(IUnit unit, VeziAirClapSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VeziAirClapSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence() => StartTrigger(Data.ComboModel.Attacks[0].AttackTrigger);

    protected override void Strike() => HitAround(PositionOf(Data.AttackBone), Data.AttackRadius, Data.ComboModel.Attacks[0]);
}
