namespace Korrin.Cheats;

/// Energy for skills. This is a set of its own without dependencies, because every unit asks for it.
public sealed class SkillEnergyCheatOptions : ICheatOptions, ISkillEnergyCheatOptions
{
    [CheatOption(CheatCategory.CharacterSkills, "Unlimited Ultimate Energy", 5)]
    public bool UnlimitedSkillEnergy { get; set; }
}
