namespace Korrin.Common.Metagame.Configuration.Data;

/// The prompt to update an old version.
public sealed class ForceUpdateConfig : Asset
{
    public bool IsActive { get; set; }
    public int CampaignLevelRequired { get; set; }

    /// The least version that may still be played, such as "1.4.2".
    public string RequiredUpdateVersion { get; set; } = null!;
    public float CooldownHours { get; set; }
    public bool CanSkip { get; set; }
}
