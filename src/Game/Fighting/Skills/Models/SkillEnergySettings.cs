namespace Korrin.Session;

public interface ISkillEnergySettings
{
    /// What one use costs, which is also the most that a unit holds.
    int RequiredAmountForUse { get; }
}

public sealed class SkillEnergySettings : Asset, ISkillEnergySettings
{
    public int RequiredAmountForUse { get; init; } = 33;
}
