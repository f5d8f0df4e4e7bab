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

    [CheatOption(CheatCategory.BattlePass, "Add Experience", 3, Step = 250)]
    public int AddExperienceCount { get; set; }

    private BattlePassState State => gameStateStorage.Get().BattlePassState;

    [CheatOption(CheatCategory.BattlePass, "Complete Level", 2)]
    public void CompleteLevel()
    {
        var level = battlePassProvider.Get().LevelInfo;
        var old = State.Experience;
        State.Experience = level.ExperienceForNextLevel + old - level.ExperienceInLevel;
        signals.Fire(new BattlePassExperienceChangedSignal(old, State.Experience, Chests));
        gameStateStorage.Save();
        Announce(nameof(CurrentLevel));
    }

    [CheatOption(CheatCategory.BattlePass, "Add Experience", 4)]
    public void AddExperience()
    {
        State.Experience += AddExperienceCount;
        gameStateStorage.Save();
        Announce(nameof(CurrentLevel));
    }

    [CheatOption(CheatCategory.BattlePass, "Reset Rewards", 5)]
    public void ResetRewards()
    {
        foreach (var sequence in State.BattlePassSequences)
            sequence.CollectedRewardsLog.Clear();
        gameStateStorage.Save();
    }
}
