using Korrin.Missions;
using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Units;

public interface ITemporaryCompanionsConfiguration
{
    SpawnVariantType SpawnVariantType { get; }
    float RespawnDelay { get; }
    IReadOnlyList<TemporaryCompanionConfig> Companions { get; }
}

/// Helpers outside the squad.
public sealed class TemporaryCompanionsSetConfig : Asset, ITemporaryCompanionsConfiguration
{
    public SpawnVariantType SpawnVariantType { get; init; }

    /// Seconds from the death of a helper until it returns.
    public float RespawnDelay { get; init; } = 10;
    public IReadOnlyList<TemporaryCompanionConfig> Companions { get; init; } = [];
}

public sealed record TemporaryCompanionConfig
{
    public CharacterId CharacterId { get; init; } = new();
    public required CompanionModel CompanionModel { get; init; }

    /// The condition for their appearance; null: never.
    public IConditionConfig? ActivationCondition { get; init; }
}
