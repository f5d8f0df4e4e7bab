namespace Korrin.Session;

public sealed class SkillEnergySettings : Asset
{
    /// What one use costs, which is also the most that a unit holds.
    public int RequiredAmountForUse { get; init; } = 100;
}
