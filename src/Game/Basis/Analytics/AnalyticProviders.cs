/*
 * Collects the figures about the player that go with analytics events. VessikAnalyticProvider
 * builds the common set from sessions, skills and statistics, and GadgetsAnalyticProvider counts
 * the upgrades of one gadget. Both check for a saved game first and give 0 without one.
 */
namespace Korrin;

/// The data about the player that every analytics event contains.
public interface IAnalyticProvider
{
    /// Milliseconds.
    long TotalGameTime { get; }

    /// A new one each time.
    Dictionary<string, object?> GetDefaultStatistic();
}

public sealed class VessikAnalyticProvider(
    IGameConfigVersionProvider versionProvider,
    IGameStateStorage gameStateStorage,
    IInternalStatsProvider internalStats,
    ISkillProvider skillProvider,
    ICharacterProvider heroes,
    ISessionsInfoProvider sessions
) : IAnalyticProvider
{
    public long TotalGameTime => sessions.TotalGameTime;
    /// <summary>
    /// Adds up the skills of the obtained heroes: two heroes with 3 and 5 skills give 8.
    /// </summary>
    public int OpenedSkillsAmount =>
        gameStateStorage.IsStateExists()
            ? heroes.GetObtained().Sum(character => skillProvider.GetAllObtainedSkills(character.Id).Count())
            : 0;

    public Dictionary<string, object?> GetDefaultStatistic()
    {
        var hasState = gameStateStorage.IsStateExists();
        var data = new Dictionary<string, object?>
        {
            ["session_count"] = AnalyticsSession.Count,
            ["session_isFirst"] = AnalyticsSession.IsFirst,
            ["Online"] = App.IsOnline,
            ["OpenedSkillsAmount"] = OpenedSkillsAmount,
            ["InGameTime"] = TotalGameTime,
        };
        // Without a remote configuration the key is missing altogether, not null.
        if (versionProvider.IsRemoteVersion)
            data["config_version"] = versionProvider.GetVersion();
        // Unlike the version, income and expense are present in each result, as 0 while there is
        // no saved game to read them from.
        data["CumulativeIncome"] = hasState ? internalStats.CumulativeIncome : 0;
        data["CumulativeExpense"] = hasState ? internalStats.CumulativeExpense : 0;
        return data;
    }
}

public sealed class GadgetsAnalyticProvider(IGameStateStorage gameStateStorage, ISkillProvider skillProvider)
{
    public int OpenedGadgetUpgradeAmount(GadgetId gadgetId) =>
        gameStateStorage.IsStateExists() ? skillProvider.GetAllObtainedSkills(gadgetId).Count() : 0;
}
