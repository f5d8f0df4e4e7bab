namespace Korrin.Common.Metagame.Configuration.Data;

/// From which campaign level interstitials come, and whether in battle. If a placement has overrides, the first of them holds.
public sealed class InterstitialAvailabilityConfig
{
    public int CampaignLevelRequired { get; set; }
    public bool ShowInBattle { get; set; } = true;
    public List<PlacementOverrideConfig> PlacementOverrides { get; set; } = [];

    public sealed class PlacementOverrideConfig
    {
        public InterstitialPlacementName PlacementName { get; set; } = null!;
        public int CampaignLevelRequired { get; set; }
        public bool ShowInBattle { get; set; } = true;
    }
}
