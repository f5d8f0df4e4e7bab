/*
 * Pairs a counter's id with its value, which starts at 0.
 */
namespace Korrin.Common.Metagame.State;

public sealed class ProgressionCounterState
{
    public ProgressionCounterId Id { get; set; } = null!;
    public int Current { get; set; }
}
