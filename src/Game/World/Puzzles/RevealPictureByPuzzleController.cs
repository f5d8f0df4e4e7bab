namespace Korrin.World;

/// Each puzzle that is solved, whichever it is, uncovers the next piece of the picture. There are as many pieces as puzzles.
public sealed record RevealPictureByPuzzleConfig
{
    public required PictureToRevealConfig RevealConfig { get; init; }
    public required IReadOnlyList<WorldPuzzleId> PuzzlesToComplete { get; init; }

    /// A word for whoever waits for the whole picture.
    public string TriggeredTagOnComplete { get; init; } = "PictureRevealedByObelisk";
}

public sealed class RevealPictureByPuzzleConfigurations : Asset
{
    public IReadOnlyList<RevealPictureByPuzzleConfig> PuzzlesToComplete { get; init; } = [];
}

/// Shows what a solved puzzle adds to its picture. Pictures wait for one another, and for the end of a fight.
public sealed class RevealPictureByPuzzleController(
    IWorldPuzzleProgressService progress,
    RevealPictureByPuzzleConfigurations configurations,
    IRevealPictureService pictures,
    ITriggerService triggerService,
    IPlayerProvider playerProvider,
    IPlayerInBattleStatusProvider battle
) : INeedInitialize, IDisposable
{
    /// Seconds in which one sees what was there, and then what is new.
    private const float Before = 1.5f;
    private const float After = 1;
    private const float AfterAll = 1.5f;
    private const float Revealing = 1;

    private readonly SemaphoreSlim _turn = new(1);
    private readonly CoroutineContainer _shelter = new();

    public void Initialize() => progress.OnPuzzleComplete += Reveal;

    public void Dispose()
    {
        progress.OnPuzzleComplete -= Reveal;
        _shelter.Stop();
    }

    private void Reveal(WorldPuzzleId id)
    {
        if (configurations.PuzzlesToComplete.FirstOrDefault(group => group.PuzzlesToComplete.Contains(id)) is { } group)
            Reveal(group, group.PuzzlesToComplete.Count(progress.IsPuzzleComplete)).Forget();
    }

    private async Task Reveal(RevealPictureByPuzzleConfig group, int count)
    {
        await _turn.WaitAsync();
        try
        {
            await Wait.While(() => battle.IsInBattle.CurrentValue);
            _shelter.Start(Shelter());
            await pictures.ShowAsync(group.RevealConfig, count - 1);
            await Wait.Seconds(Before);
            await pictures.RevealParticleAsync(count - 1, Revealing);
            await Wait.Seconds(After);
            if (count == group.RevealConfig.Particles.Count)
            {
                await pictures.ReduceGrayscaleAsync(Revealing);
                await Wait.Seconds(AfterAll);
                triggerService.Trigger(group.TriggeredTagOnComplete);
            }
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
        finally
        {
            await Hide();
            _shelter.Stop();
            _turn.Release();
        }
    }

    /// Nobody can hurt a hero whom the picture covers, whoever that is by now.
    private Routine Shelter()
    {
        IUnit? hero = null;
        try
        {
            while (true)
            {
                if (hero != playerProvider.Unit)
                    hero?.MadeNonInvulnerable();
                hero = playerProvider.Unit;
                hero?.MadeInvulnerable();
                yield return Wait.Frame;
            }
        }
        finally
        {
            hero?.MadeNonInvulnerable();
        }
    }

    /// Hides the picture, whatever went wrong: it must not stay in the way.
    private async Task Hide()
    {
        try
        {
            await pictures.HideAsync();
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
    }
}
