using System.Diagnostics.CodeAnalysis;

namespace Korrin.Session;

public interface IProgressionExperienceNotificationQueue
{
    bool TryDequeueSnapshot([NotNullWhen(true)] out ProgressionProgressSnapshot? snapshot);
}

/// Where a gain of experience led from and to.
public record ProgressionProgressSnapshot(ProgressionLevelInfo Before, ProgressionLevelInfo After, int ExperienceDifference);

public sealed record BattlePassProgressSnapshot(ProgressionLevelInfo Before, ProgressionLevelInfo After, int ExperienceDifference)
    : ProgressionProgressSnapshot(Before, After, ExperienceDifference);
