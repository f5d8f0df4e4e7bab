using Korrin.Missions;
using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Units;

public interface ITemporaryCompanionsConfiguration
{
    SpawnVariantType SpawnVariantType { get; }
    float RespawnDelay { get; }
    IReadOnlyList<TemporaryCompanionConfig> Companions { get; }
}

/// Who comes to help without belonging to the squad.
public sealed class TemporaryCompanionsSetConfig : Asset, ITemporaryCompanionsConfiguration
{
    public SpawnVariantType SpawnVariantType { get; init; }

    /// Seconds after a death until somebody comes again.
    public float RespawnDelay { get; init; } = 10;
    public IReadOnlyList<TemporaryCompanionConfig> Companions { get; init; } = [];
}

public sealed record TemporaryCompanionConfig
{
    public CharacterId CharacterId { get; init; } = new();
    public required CompanionModel CompanionModel { get; init; }

    /// The condition under which they come; none: never.
    public IConditionConfig? ActivationCondition { get; init; }
}
