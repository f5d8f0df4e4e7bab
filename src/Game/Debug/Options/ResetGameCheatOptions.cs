namespace Korrin.Cheats;

public sealed class ResetGameCheatOptions(IRemoteDataService remoteDataService, IGameStateStorage gameStateStorage) : ICheatOptions
{
    /// Deletes the saved game and quits, so that the next start is a first one.
    [CheatOption(CheatCategory.ResetGame, "Reset")]
    public void ResetGame() => Reset().Forget();

    [CheatOption(CheatCategory.ResetGame, "Fetch Remote Config", 1)]
    public void FetchRemoteConfig() => remoteDataService.LoadData(TimeSpan.Zero).Forget();

    private async Task Reset()
    {
        gameStateStorage.Save();
        await Wait.EndOfFrame; // by then the game is saved, so that no later save brings it back
        Preferences.Clear();
        App.Quit();
    }
}
