namespace Korrin.Cheats;

public sealed class WorldPuzzlesCheatOptions(IGameStateStorage gameStateStorage, IWorldPuzzleProgressService progress) : ICheatOptions
{
    [CheatOption(CheatCategory.WorldPuzzles, "Selected Puzzle", 0, Choices = nameof(GetSolvedPuzzles))]
    public WorldPuzzleId? WorldPuzzleId { get; set; }

    [CheatOption(CheatCategory.WorldPuzzles, "Reset Puzzle Progress", 1)]
    public void ResetPuzzleProgress()
    {
        if (WorldPuzzleId is { } puzzle)
            progress.ClearPuzzleProgress(puzzle);
    }

    [CheatOption(CheatCategory.WorldPuzzles, "Reset All Progress", 2)]
    public void ResetProgress() => progress.ClearProgress();

    public IReadOnlyList<WorldPuzzleId> GetSolvedPuzzles() => [.. gameStateStorage.Get().WorldPuzzlesSet.SolvedPuzzles];
}
