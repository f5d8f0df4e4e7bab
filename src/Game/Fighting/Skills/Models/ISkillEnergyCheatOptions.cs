namespace Korrin.Session;

public interface ISkillEnergyCheatOptions
{
    /// Skills cost nothing, and everybody has enough.
    bool UnlimitedSkillEnergy { get; }
}
