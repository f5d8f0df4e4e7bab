namespace Korrin.Common.Metagame.Core;

/// A hero who is won by trust.
public interface ICharacterUnlockItemInfo
{
    CharacterId CharacterId { get; set; }
    int CampaignLevelRequired { get; set; }
    int CharacterPartsRequired { get; set; }
    int CharacterPartsLevelReward { get; set; }
    double BoostPercent { get; set; }
}
