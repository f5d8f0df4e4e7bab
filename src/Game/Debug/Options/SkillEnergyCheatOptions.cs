namespace Korrin.Cheats;

/// A set of its own: every unit asks for it, and it must need none.
public sealed class SkillEnergyCheatOptions : ICheatOptions, ISkillEnergyCheatOptions
{
    [CheatOption(CheatCategory.CharacterSkills, "Unlimited Ultimate Energy", 5)]
    public bool UnlimitedSkillEnergy { get; set; }
}
