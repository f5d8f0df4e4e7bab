/*
 * Pairs a count with a single time, so earlier times are not kept.
 */
namespace Korrin.Common.Metagame.State;

public sealed class LogEntry
{
    public int Count { get; set; }

    /// Universal time.
    public DateTime LastTimestamp { get; set; }
}
