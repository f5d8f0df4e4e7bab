using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration.Data;

/// A district's wish list.
public sealed class DistrictQuestConfig
{
    public DistrictId DistrictId { get; set; } = null!;

    /// While this condition holds, the list serves other districts, too.
    public IConditionConfig? OverrideAvailableCondition { get; set; }
    public List<DistrictQuestRewardConfig> Rewards { get; set; } = [];
}

public sealed class DistrictQuestSetConfig : ListConfigAsset<DistrictQuestConfig>;
