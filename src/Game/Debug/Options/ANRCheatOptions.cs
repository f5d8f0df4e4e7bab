namespace Korrin.Cheats;

/// Freezes the game for a while, to see how the system and the crash reports react.
public sealed class ANRCheatOptions : ICheatOptions, IDisposable
{
    /// Seconds without an answer. Systems ask the player after five whether to wait.
    private const int Silence = 7;

    private readonly IApplicationPauseService _pauses;
    private readonly IANRWatchDogService _watchDog;

    public ANRCheatOptions(IApplicationPauseService pauses, IANRWatchDogService watchDog)
    {
        _watchDog = watchDog;
        _pauses = pauses;
        pauses.ApplicationPausedChanged += OnPausedChanged;
    }

    [CheatOption(CheatCategory.ANR, "Generate ANR On App Pause", 1)]
    public bool GenerateANROnAppPause { get; set; }

    [CheatOption(CheatCategory.ANR, "Generate ANR")]
    public void GenerateANR() => Hang().Forget();

    public void Dispose() => _pauses.ApplicationPausedChanged -= OnPausedChanged;

    private async Task Hang()
    {
        await Wait.Frame;
        DevLogs.Log("Generate ANR on the UI thread");
        _watchDog.Start("GenerateANR");
        Thread.Sleep(Silence * 1000);
        _watchDog.Stop();
    }

    private void OnPausedChanged(bool isPaused)
    {
        if (isPaused && GenerateANROnAppPause)
            GenerateANR();
    }
}
