namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class SquadConfig
{
    public int MembersAmountLimit;

    /// The share of new energy that goes to the heroes who stand by.
    public float SkillEnergyIncomeScale;
    public EffectId ChangeEffectId = null!;

    /// Skills of these families end when the hero changes.
    public string[] AvailableToInterruptFamilies = [];
}
