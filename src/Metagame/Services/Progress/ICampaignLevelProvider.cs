namespace Korrin.Common.Metagame.Services;

/// How far the campaign has come.
public interface ICampaignLevelProvider
{
    int CurrentLevel { get; }
}
