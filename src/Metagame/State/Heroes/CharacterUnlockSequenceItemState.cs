/*
 * Saves one hero's unlock terms within the game, readable through `ICharacterUnlockItemInfo`, as
 * part of the copied sequence.
 */
namespace Korrin.Common.Metagame.State;

public sealed class CharacterUnlockSequenceItemState : ICharacterUnlockItemInfo
{
    public CharacterId CharacterId { get; set; } = null!;
    public int CampaignLevelRequired { get; set; }
    public int CharacterPartsRequired { get; set; }
    public int CharacterPartsLevelReward { get; set; }
    public double BoostPercent { get; set; }
}
