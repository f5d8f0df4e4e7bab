namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CharacterUnlockSequenceItemConfig
{
    public CharacterId CharacterId { get; set; } = null!;
    public int CampaignLevelRequired { get; set; }
    public int CharacterPartsRequired { get; set; }

    /// Parts of the hero that each main mission gives from the required level on.
    public int CharacterPartsLevelReward { get; set; }

    /// The share of all parts that a cake adds.
    public double BoostPercent { get; set; }
}
