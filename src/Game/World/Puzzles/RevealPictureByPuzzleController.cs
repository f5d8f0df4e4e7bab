using System.Globalization;
using Korrin.UI;

namespace Korrin.World;

/// Each solved puzzle reveals the next piece of the picture, in any order of puzzles. There are as many pieces as puzzles.
public sealed record RevealPictureByPuzzleConfig
{
    public required PictureToRevealConfig RevealConfig { get; init; }
    public required IReadOnlyList<WorldPuzzleId> PuzzlesToComplete { get; init; }

    /// The tag that is raised when the whole picture is revealed.
    public string TriggeredTagOnComplete { get; init; } = "PictureRevealedByObelisk";
}

public sealed class RevealPictureByPuzzleConfigurations : Asset
{
    public IReadOnlyList<RevealPictureByPuzzleConfig> PuzzlesToComplete { get; init; } = [];
}

/// Shows the piece that a solved puzzle reveals.
public sealed class RevealPictureByPuzzleController(
    IWorldPuzzleProgressService progress,
    RevealPictureByPuzzleConfigurations configurations,
    IRevealPictureService pictures,
    ITriggerService triggerService,
    WindowQueue windows
) : INeedInitialize, IDisposable
{
    /// Seconds in which the player sees the solved puzzle.
    private const float Solved = 2;

    /// Real seconds in which the player sees the old pieces, and then the new one.
    private const float Before = 1.5f;
    private const float After = 1;
    private const float Revealing = 1;

    private const string Piece = "picture/Piece";
    private const string Whole = "picture/Whole";

    public void Initialize() => progress.OnPuzzleComplete += Reveal;

    public void Dispose() => progress.OnPuzzleComplete -= Reveal;

    private void Reveal(WorldPuzzleId id)
    {
        if (configurations.PuzzlesToComplete.FirstOrDefault(group => group.PuzzlesToComplete.Contains(id)) is { } group)
            RevealLater(group, group.PuzzlesToComplete.Count(progress.IsPuzzleComplete)).Forget();
    }

    private async Task RevealLater(RevealPictureByPuzzleConfig group, int count)
    {
        await Wait.Seconds(Solved);
        await windows.ShowAsync(Occasion.Rest, () => Reveal(group, count));
    }

    private async Task Reveal(RevealPictureByPuzzleConfig group, int count)
    {
        try
        {
            await pictures.ShowAsync(group.RevealConfig, count - 1);
            await Wait.RealSeconds(Before);
            await pictures.RevealParticleAsync(count - 1, Revealing);
            var all = group.RevealConfig.Particles.Count;
            if (count == all)
            {
                await Wait.RealSeconds(After);
                await pictures.ReduceGrayscaleAsync(Revealing);
            }
            await pictures.TellAsync(string.Format(CultureInfo.InvariantCulture, Texts.Get(count == all ? Whole : Piece), count, all));
            if (count == all)
                triggerService.Trigger(group.TriggeredTagOnComplete);
        }
        finally
        {
            await pictures.HideAsync();
        }
    }
}
