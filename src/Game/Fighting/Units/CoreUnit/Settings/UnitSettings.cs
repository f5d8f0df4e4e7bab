/*
 * Holds the settings of a unit as data: movement, falling, skills, damage conditions and lists of
 * attributes. The properties are init-only, and the required ones must be set when the object is
 * created; the others default to a number, an empty collection or null. Two explicit members at
 * the end offer the movement configuration and the calculated conditions under their interface
 * types.
 */
namespace Korrin.Units.CoreUnit;

public sealed class UnitSettings : Asset, IUnitSettings
{
    private ICalculatedUnitAttributeCondition[]? _cachedCalculatedConditions;

    public required MovementStateMachineFactoryConfiguration MovementStateMachineConfig { get; init; }
    public float MaxFallSpeed { get; init; } = 50;
    public float DefaultGravityAcceleration { get; init; } = 30;
    public IReadOnlyDictionary<UnitId, float> GravityAccelerations { get; init; } = new Dictionary<UnitId, float>();
    public IReadOnlyList<UnitAttribute> AttributesToSaveForCharacter { get; init; } = [];
    public IReadOnlyList<UnitAttribute> AttributesToExcludeForSkin { get; init; } = [];
    public required IUnitCondition CanTakeDamage { get; init; }
    public ICanPierceDamageCondition? CanDamagePierce { get; init; }
    public required IUnitCondition CanRunSkill { get; init; }
    public required IUnitCondition CanMove { get; init; }
    public IReadOnlyList<SkillFamilyAvailabilitySettings> SkillFamilyAvailabilitySet { get; init; } = [];
    public IReadOnlyList<CalculatedUnitAttributeCondition> CalculatedConditions { get; init; } = [];
    public IAttributeCondition? BlockRigidbody { get; init; }
    public IAttributeCondition? BlockZAxisRigidbody { get; init; }

    /// <summary>
    /// The list is copied into an array on the first read, and later reads return that same array.
    /// </summary>
    ICalculatedUnitAttributeCondition[] IUnitSettings.CalculatedConditions => _cachedCalculatedConditions ??= [.. CalculatedConditions];
    IMovementStateMachineFactoryConfiguration IUnitSettings.MovementStateMachineConfig => MovementStateMachineConfig;
}
