namespace Korrin.Common.Metagame.Configuration.Data;

/// From which campaign level the buttons of a skill family are there.
public sealed class ButtonVisibilityConfig
{
    public int CampaignLevelRequired { get; set; }
    public string ButtonFamily { get; set; } = null!;
}

public sealed class ButtonVisibilitySetConfig : ListConfigAsset<ButtonVisibilityConfig>;
