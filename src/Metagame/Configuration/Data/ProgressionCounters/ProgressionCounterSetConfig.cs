namespace Korrin.Common.Metagame.Configuration.Data.ProgressionCounters;

public sealed class ProgressionCounterSetConfig : Asset
{
    public List<IProgressionCounterConfig> Items { get; set; } = [];

    public IProgressionCounterConfig GetProgressionCounterConfig(ProgressionCounterId progressionCounterId) =>
        Items.GetSingle(progressionCounterId, static (counter, id) => counter.Id == id, "with id");
}
