/*
 * Lists the districts, each with its id and a list of counters that starts empty.
 */
namespace Korrin.Common.Metagame.State;

public sealed class DistrictSetState
{
    public List<DistrictState> Districts { get; set; } = [];
}

public sealed class DistrictState
{
    public DistrictId DistrictId { get; set; } = null!;
    public List<ProgressionCounterState> Counters { get; set; } = [];
}
