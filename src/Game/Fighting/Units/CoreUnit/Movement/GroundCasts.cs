namespace Korrin.Units.CoreUnit;

/// Casts for the ground below all units in one batch.
public sealed class GroundCasts : BatchJobManager<GroundCasts, IBatchJobClient<SweepOrder, Hit>, SweepOrder, Hit>
{
    protected override void ScheduleBatch(ReadOnlyMemory<SweepOrder> commands, Memory<Hit> results) => Physics.SweepAll(commands, results);
}
