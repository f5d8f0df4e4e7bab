/*
 * Finds the quest rewards that apply to a district. A quest applies if it is the district's own or
 * if its override condition currently holds, so answers can change as the condition service's
 * results do. Both public methods share that test through Serves.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration;

public interface IDistrictQuestConfiguration
{
    bool HasDistrictQuestConfig(DistrictId districtId);
    IReadOnlyList<IDistrictQuestRewardInfo> GetRewardInfos(DistrictId districtId);
}

public sealed class DistrictQuestConfiguration : ConfigurationFacade, IDistrictQuestConfiguration
{
    private readonly IConditionService _conditionService;

    public DistrictQuestConfiguration(IGameConfigProvider gameConfigProvider, IConditionService conditionService)
        : base(gameConfigProvider)
    {
        AssertUtils.NotNull(conditionService, nameof(conditionService));
        _conditionService = conditionService;
    }

    public bool HasDistrictQuestConfig(DistrictId districtId) => Config.DistrictQuestSet.Any(quest => Serves(quest, districtId));

    /// <summary>
    /// The first serving quest in config order wins, even over a later one that is the district's
    /// own. First throws when none serves, so check HasDistrictQuestConfig beforehand.
    /// </summary>
    public IReadOnlyList<IDistrictQuestRewardInfo> GetRewardInfos(DistrictId districtId) =>
        Config.DistrictQuestSet.First(quest => Serves(quest, districtId)).Rewards;

    /// Whether a quest serves a district. Without a condition that is only its own.
    private bool Serves(DistrictQuestConfig quest, DistrictId districtId) =>
        quest.DistrictId == districtId || quest.OverrideAvailableCondition is { } condition && _conditionService.Check(condition);
}
