namespace Korrin.Missions;

/// Whether the player has ever made a soup. It need not be in the pot now.
public sealed record IsPotionMadeConfig : IConditionConfig
{
    public required PotionId PotionId { get; init; }
    public string Name => $"Has ({PotionId}) been made?";
}

public sealed class IsPotionMade : AbstractCondition
{
    private readonly IsPotionMadeConfig _config;
    private readonly IPotionsService _potions;

    public IsPotionMade(IsPotionMadeConfig config, IPotionsService potions)
    {
        _config = config;
        _potions = potions;
        potions.OnHandleResult += Hear;
    }

    public override bool IsPassed => _potions.GetAmount(_config.PotionId) > 0;

    public override void Dispose() => _potions.OnHandleResult -= Hear;

    private void Hear(PotionMakingResult _) => Tell();
}
