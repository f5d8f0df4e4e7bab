namespace Korrin.Common.Metagame.Services;

/// Fills the logbook with what the player does, once it is open.
public sealed class BattlePassMetricConsumer(IGameStateStorage gameStateStorage, IBattlePassProvider battlePassProvider)
    : IGameMetricConsumer
{
    public void ConsumeMetric(IGameMetric metric)
    {
        var battlePass = battlePassProvider.Get();
        if (battlePass.IsUnlocked && battlePass.ConsumeMetric(metric))
            gameStateStorage.Save();
    }
}
