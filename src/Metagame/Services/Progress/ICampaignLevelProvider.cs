/*
 * Measures the campaign level as completed missions summed over all main chains, so chains with 3
 * and 2 completed missions give level 5.
 */
namespace Korrin.Common.Metagame.Services;

/// How far the campaign has come: main missions done.
public interface ICampaignLevelProvider
{
    int CurrentLevel { get; }
    int CurrentCampaignPlusSideLevel { get; }
}

public sealed class CampaignLevelProvider(IGameStateStorage gameStateStorage) : ICampaignLevelProvider
{
    public int CurrentLevel =>
        gameStateStorage.Get().MainQuestSetProgress.MissionChainSetProgress.Sum(chain => chain.CompletedMissionsAmount);
    /// <summary>
    /// Equals CurrentLevel; side missions add nothing to it.
    /// </summary>
    public int CurrentCampaignPlusSideLevel => CurrentLevel;
}
