/*
 * Conditions on puzzles: IsWorldPuzzleComplete asks the progress service by id, while
 * IsWorldPuzzleSolved reads a puzzle's controller directly. Both subscribe in the constructor,
 * call Tell when a puzzle is finished, and listen until they are disposed.
 */
namespace Korrin.Missions;

public sealed record IsWorldPuzzleCompleteConfig : IConditionConfig
{
    public required WorldPuzzleId PuzzleId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is puzzle ({PuzzleId}){(Invert ? " not" : "")} complete?";
}

public sealed class IsWorldPuzzleComplete : AbstractCondition
{
    private readonly IsWorldPuzzleCompleteConfig _config;
    private readonly IWorldPuzzleProgressService _progress;

    public IsWorldPuzzleComplete(IsWorldPuzzleCompleteConfig config, IWorldPuzzleProgressService progress)
    {
        _config = config;
        _progress = progress;
        progress.OnPuzzleComplete += Hear;
    }

    public override bool IsPassed => _progress.IsPuzzleComplete(_config.PuzzleId) != _config.Invert;

    public override void Dispose() => _progress.OnPuzzleComplete -= Hear;

    /// <summary>
    /// Runs for whichever puzzle was completed; IsPassed then asks about the configured id.
    /// </summary>
    private void Hear(WorldPuzzleId _) => Tell();
}

/// Whether a puzzle is solved. Only for conditions within the puzzle's own scene.
public sealed record IsWorldPuzzleSolvedConfig : IConditionConfig
{
    public required AbstractPuzzleController Puzzle { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is puzzle{(Invert ? " not" : "")} solved?";
}

public sealed class IsWorldPuzzleSolved : AbstractCondition
{
    private readonly IsWorldPuzzleSolvedConfig _config;

    public IsWorldPuzzleSolved(IsWorldPuzzleSolvedConfig config)
    {
        _config = config;
        config.Puzzle.PuzzleSolved += Hear;
    }

    /// <summary>
    /// With Invert this holds from the start for an unsolved puzzle and ends when it is solved:
    /// false != true passes, true != true does not.
    /// </summary>
    public override bool IsPassed => _config.Puzzle.IsSolved != _config.Invert;

    /// <summary>
    /// Until then the controller's event keeps a reference to this condition.
    /// </summary>
    public override void Dispose() => _config.Puzzle.PuzzleSolved -= Hear;

    private void Hear(WorldPuzzleId _) => Tell();
}
