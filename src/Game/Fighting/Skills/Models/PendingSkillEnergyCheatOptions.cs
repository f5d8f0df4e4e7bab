/*
 * Reports the energy cheat as off, with a constant answer.
 */
namespace Korrin.Session;

/// Nobody cheats yet.
public sealed class PendingSkillEnergyCheatOptions : ISkillEnergyCheatOptions
{
    public bool UnlimitedSkillEnergy => false;
}
