namespace Korrin.Common.Metagame.Configuration.Data;

/// The invitation to the players' chat.
public sealed class CommunityLinkConfig : Asset
{
    public int ActivationLevel { get; set; }
    public int DailyLoginToShow { get; set; }
    public int ShowLimit { get; set; }
    public ResourceContent Reward { get; set; } = null!;
    public string DiscordUrl { get; set; } = "";
}
