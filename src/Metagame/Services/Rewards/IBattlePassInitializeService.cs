/*
 * Prepares the saved battle pass for the present configuration. RefreshBattlePass adds an entry
 * for each configured sequence that lacks one, and RefreshProgressionCounters lets the battle pass
 * update its counters; both then save.
 */
namespace Korrin.Common.Metagame.Services;

/// Makes room in the saved game for what is configured now.
public interface IBattlePassInitializeService
{
    void RefreshBattlePass();
    void RefreshProgressionCounters();
}

public sealed class BattlePassInitializeService(
    IGameStateStorage gameStateStorage,
    IBattlePassSequenceConfiguration configuration,
    IBattlePassProvider battlePassProvider
) : IBattlePassInitializeService
{
    public void RefreshBattlePass()
    {
        var sequences = gameStateStorage.Get().BattlePassState.BattlePassSequences;
        // Entries already stored are left as they are, so collected rewards survive and repeated
        // calls add no duplicates.
        foreach (var id in configuration.GetAllSequenceIds())
            if (!sequences.Exists(sequence => sequence.BattlePassSequenceId == id))
                sequences.Add(new() { BattlePassSequenceId = id });
        gameStateStorage.Save();
    }

    public void RefreshProgressionCounters()
    {
        battlePassProvider.Get().RefreshCounters();
        gameStateStorage.Save();
    }
}
