namespace Korrin.Cheats;

public sealed class ResetGameCheatOptions(IRemoteDataService remoteDataService, IGameStateStorage gameStateStorage) : ICheatOptions
{
    /// Ends the game, which knows nobody when it is started again.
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
