/*
 * Keeps the ids of solved puzzles in a list that starts empty.
 */
namespace Korrin.Common.Metagame.State;

public sealed class WorldPuzzlesProgressState
{
    public List<WorldPuzzleId> SolvedPuzzles { get; set; } = [];
}
