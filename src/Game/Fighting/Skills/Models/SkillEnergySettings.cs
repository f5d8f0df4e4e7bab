namespace Korrin.Session;

public interface ISkillEnergySettings
{
    /// The energy for one use. A unit can hold no more than this.
    int RequiredAmountForUse { get; }
}

public sealed class SkillEnergySettings : Asset, ISkillEnergySettings
{
    public int RequiredAmountForUse { get; init; } = 33;
}
