using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration;

public sealed class BannerConfig
{
    public string Id { get; set; } = null!;
    public List<BannerShowConditionConfig> ShowConditions { get; set; } = [];
}

/// A moment at which the banner is shown, if all conditions hold then.
public sealed class BannerShowConditionConfig
{
    public OfferShowReason ShowReason { get; set; }
    public List<IConditionConfig> ConditionConfigs { get; set; } = [];
}

public sealed class BannerSetConfig : ListConfigAsset<BannerConfig>;
