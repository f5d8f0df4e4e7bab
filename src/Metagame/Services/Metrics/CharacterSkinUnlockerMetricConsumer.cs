/*
 * Passes each metric to the outfit unlockers and signals what it changed. ConsumeMetric notes
 * which unlockers were ready before, lets the set count, and stops if nothing changed. Otherwise
 * it saves, fires the goal signal and then announces the newly ready outfits.
 */
namespace Korrin.Common.Metagame.Services;

/// Brings outfits nearer with what the player does, and tells which can be had now.
public sealed class CharacterSkinUnlockerMetricConsumer(
    IGameStateStorage gameStateStorage,
    ISignalObserver signalObserver,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider
) : IGameMetricConsumer
{
    public void ConsumeMetric(IGameMetric metric)
    {
        var set = characterSkinUnlockerSetProvider.Get();
        // Has to be a finished set before the metric is counted. A lazy query would run later, see
        // the new progress and leave nothing to announce.
        var before = set.Unlockers.Where(unlocker => unlocker.CanUnlock()).ToHashSet();
        if (!set.ConsumeMetric(metric))
            return;

        gameStateStorage.Save();
        signalObserver.Fire(new CharacterSkinGoalChangedSignal(set.GetConsumedMetrics()));
        var unlocked = set.Unlockers.Where(unlocker => unlocker.CanUnlock() && !before.Contains(unlocker)).ToList();
        // Fires at most two signals, the deferred outfits first. With three new outfits, one of
        // them deferred, the first signal holds one and the second two. Distinct keeps an outfit
        // with several unlockers from being listed twice.
        foreach (var isDeferred in (bool[])[true, false])
        {
            var skins = unlocked
                .Where(unlocker => unlocker.IsDeferredSkinDisplay == isDeferred)
                .Select(unlocker => unlocker.CharacterSkinId)
                .Distinct()
                .ToList();
            if (skins.Count > 0)
                signalObserver.Fire(new CharacterSkinUnlockedSignal(skins, isDeferred));
        }
    }
}
