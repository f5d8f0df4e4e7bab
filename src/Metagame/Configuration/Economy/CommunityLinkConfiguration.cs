/*
 * Gives callers the settings of the community link through a narrow interface, so they need not
 * know the whole configuration.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ICommunityLinkConfiguration
{
    int ActivationLevel { get; }
    int DailyLoginToShow { get; }
    int ShowLimit { get; }
    ResourceContent Reward { get; }
    string DiscordUrl { get; }
}

public sealed class CommunityLinkConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICommunityLinkConfiguration
{
    /// <summary>
    /// Read from Config at each access and not kept in a field, so the members below follow what
    /// Config returns at that moment.
    /// </summary>
    private CommunityLinkConfig Link => Config.CommunityLink;

    public int ActivationLevel => Link.ActivationLevel;
    public int DailyLoginToShow => Link.DailyLoginToShow;
    public int ShowLimit => Link.ShowLimit;
    public ResourceContent Reward => Link.Reward;
    public string DiscordUrl => Link.DiscordUrl;
}
