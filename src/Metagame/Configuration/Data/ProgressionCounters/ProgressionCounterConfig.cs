namespace Korrin.Common.Metagame.Configuration.Data.ProgressionCounters;

public interface IProgressionCounterConfig
{
    ProgressionCounterId Id { get; }

    /// Whether the experience that the counter earns is shown later, not at once.
    bool IsDeferredExperienceDisplay { get; }
}

/// Counts deeds of one kind.
public abstract class ProgressionCounterConfig : IProgressionCounterConfig
{
    public ProgressionCounterId Id { get; set; } = null!;
    public bool IsDeferredExperienceDisplay { get; set; }
}
