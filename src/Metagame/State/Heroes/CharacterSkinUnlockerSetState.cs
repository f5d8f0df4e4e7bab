/*
 * Keeps two separate lists, one for skins with goal progress and one for skins with a plain flag.
 */
namespace Korrin.Common.Metagame.State;

/// How far outfits are earned.
public sealed class CharacterSkinUnlockerSetState
{
    public List<CharacterSkinGoalUnlockerState> GoalUnlockers { get; set; } = [];
    public List<CharacterSkinProgressionRewardUnlockerState> ProgressionRewardUnlockers { get; set; } = [];
}
