namespace Korrin.Common.Metagame.Core;

/// A round of daily gifts.
public sealed class DailyRewardSequenceId(string? value = "") : StringEntityId<DailyRewardSequenceId>(value)
{
    public static readonly DailyRewardSequenceId Weekly = new("Weekly");
    public static readonly IReadOnlyList<DailyRewardSequenceId> All = [Weekly];
}
