/*
 * Keeps the ids of completed riddles in a list that starts empty.
 */
namespace Korrin.Common.Metagame.State;

public sealed class RiddlesSetProgressState
{
    public List<RiddleId> CompletedRiddles { get; set; } = [];
}
