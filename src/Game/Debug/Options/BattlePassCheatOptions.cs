/*
 * Shows the logbook's level and changes its stored experience and collected rewards. The level is
 * read from the provider, while each change is made on the state that Changes hands out, inside a
 * using scope. The level is announced only after that scope has closed, so the panel reads it
 * after the change.
 */
namespace Korrin.Cheats;

/// The logbook.
public sealed class BattlePassCheatOptions(
    IBattlePassProvider battlePassProvider,
    IGameStateStorage gameStateStorage,
    ISignalObserver signals
) : LiveCheatOptions
{
    private static readonly ProgressionCounterId Chests = new("SeaChests");

    public override bool IsEnabled => false;

    [CheatOption(CheatCategory.BattlePass, "Level", 1)]
    public int CurrentLevel => battlePassProvider.Get().LevelInfo.Level;

    /// <summary>
    /// Only holds the amount until the button of the same name is pressed: 250 and two presses add
    /// 500.
    /// </summary>
    [CheatOption(CheatCategory.BattlePass, "Add Experience", 3, Step = 250)]
    public int AddExperienceCount { get; set; }

    private GameStateModificator Changes => new(gameStateStorage);

    [CheatOption(CheatCategory.BattlePass, "Complete Level", 2)]
    public void CompleteLevel()
    {
        var level = battlePassProvider.Get().LevelInfo;
        using (Changes.GetToModify(out var state))
        {
            var book = state.BattlePassState;
            var old = book.Experience;
            // Old total minus progress in the level gives the level's start, to which its full
            // length is added. With a total of 1250, 250 of them in a level of 1000, the result is
            // 2000.
            book.Experience = level.ExperienceForNextLevel + old - level.ExperienceInLevel;
            signals.Fire(new BattlePassExperienceChangedSignal(old, book.Experience, Chests));
        }
        Announce(nameof(CurrentLevel));
    }

    [CheatOption(CheatCategory.BattlePass, "Add Experience", 4)]
    public void AddExperience()
    {
        using (Changes.GetToModify(out var state))
            state.BattlePassState.Experience += AddExperienceCount;
        Announce(nameof(CurrentLevel));
    }

    [CheatOption(CheatCategory.BattlePass, "Reset Rewards", 5)]
    public void ResetRewards()
    {
        // The scope lasts to the end of the method, so all sequences are cleared within one
        // modification.
        using var saving = Changes.GetToModify(out var state);
        foreach (var sequence in state.BattlePassState.BattlePassSequences)
            sequence.CollectedRewardsLog.Clear();
    }
}
