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
        await Wait.EndOfFrame; // nothing more is to be saved, and nobody plays on without a game
        Preferences.Clear();
        App.Quit();
    }
}
