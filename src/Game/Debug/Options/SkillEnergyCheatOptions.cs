namespace Korrin.Cheats;

/// Energy for skills. It is a set of its own: every unit asks for it, so it must need none.
public sealed class SkillEnergyCheatOptions : ICheatOptions, ISkillEnergyCheatOptions
{
    [CheatOption(CheatCategory.CharacterSkills, "Unlimited Ultimate Energy", 5)]
    public bool UnlimitedSkillEnergy { get; set; }
}
