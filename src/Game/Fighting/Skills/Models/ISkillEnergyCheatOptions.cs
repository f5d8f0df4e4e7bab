namespace Korrin.Session;

public interface ISkillEnergyCheatOptions
{
    /// Cheat: skills cost no energy.
    bool UnlimitedSkillEnergy { get; }
}
