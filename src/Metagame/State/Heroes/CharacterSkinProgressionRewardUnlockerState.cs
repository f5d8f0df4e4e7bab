/*
 * Saves for one skin, named by its id, whether it can be unlocked.
 */
namespace Korrin.Common.Metagame.State;

public sealed class CharacterSkinProgressionRewardUnlockerState
{
    public CharacterSkinId CharacterSkinId { get; set; } = null!;
    public bool CanUnlock { get; set; }
}
