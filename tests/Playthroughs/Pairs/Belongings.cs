/*
 * Turns a game state into cash plus a list of descriptive strings, so that two moments can be
 * compared. Of takes the snapshot, and FindLost, called on the earlier one, reports what the later
 * one lacks. Gains are not reported.
 */
namespace Korrin.Playthroughs.Pairs;

/// Everything that a player would miss.
internal sealed record Belongings(int Cash, IReadOnlyList<string> Things)
{
    /// <summary>
    /// The list is filled at once with strings, so later changes to the state don't alter it. A
    /// chain with 3 completed missions yields missions 1, 2 and 3; a fourth adds an entry and keeps
    /// those.
    /// </summary>
    public static Belongings Of(GameState state) =>
        new(
            state.Inventory.Cash.Amount,
            [
                .. state.CharacterSet.Characters.Select(hero => $"hero {hero.Id}"),
                .. state.CharacterSet.Characters.SelectMany(hero => hero.GadgetSet.Gadgets.Select(gadget => $"gadget {gadget.Id}")),
                .. state.SkillSet.Skills.Select(skill => $"skill {skill.Id} {skill.Level}"),
                .. state.SkinSet.Skins.Select(skin => $"outfit {skin.Id}"),
                .. state.Inventory.Equipment.EquipmentSet.Select(ware => $"ware {ware}"),
                .. state.Mounts.ObtainedMounts.Select(mount => $"mount {mount}"),
                .. state.Pets.Creatures.Select(pet => $"pet {pet.PetId} {pet.InstanceId}"),
                .. state.BattlePassState.BattlePassSequences.SelectMany(side =>
                    side.CollectedRewardsLog.Select(entry => $"page {side.BattlePassSequenceId} {entry.RewardLevel}")
                ),
                .. state.DailyRewardSequenceSet.DailyRewardSequences.SelectMany(gifts =>
                    gifts.CollectedRewardsLog.Select(entry => $"gift {entry.RewardLevel}")
                ),
                .. state.MainQuestSetProgress.MissionChainSetProgress.SelectMany(chain =>
                    Enumerable.Range(1, chain.CompletedMissionsAmount).Select(mission => $"mission {mission} of {chain.ChainId}")
                ),
            ]
        );

    /// Lists what has been lost. `spent` is the cash that was paid on purpose.
    public IEnumerable<string> FindLost(Belongings now, int spent = 0)
    {
        // Entries match by their whole text, so a skill's level counts as well as its id.
        foreach (var thing in Things.Except(now.Things))
            yield return $"{thing} is lost";
        // With 1000 before, 300 spent and 650 now, 50 are reported.
        if (now.Cash < Cash - spent)
            yield return $"{Cash - spent - now.Cash} cash are lost";
    }
}
