/*
 * Builds a new BattlePass around the saved state on each call, so lasting changes must go into
 * that state, not the returned object.
 */
namespace Korrin.Common.Metagame.Services;

public interface IBattlePassProvider
{
    BattlePass Get();
}

public sealed class BattlePassProvider(
    ISignalObserver signalObserver,
    IGameStateStorage gameStateStorage,
    IBattlePassSequenceConfiguration configuration,
    ICampaignLevelProvider campaignLevelProvider
) : IBattlePassProvider
{
    public BattlePass Get() => new(signalObserver, gameStateStorage.Get().BattlePassState, configuration, campaignLevelProvider);
}
