namespace Korrin.Units.CoreUnit;

/// Settings that apply to all units.
public interface IUnitSettings
{
    IUnitCondition CanTakeDamage { get; }

    /// The condition for hits that ignore all protection; null: never.
    ICanPierceDamageCondition? CanDamagePierce { get; }
    IUnitCondition CanRunSkill { get; }
    IUnitCondition CanMove { get; }

    /// Has no effect, like `BlockZAxisRigidbody`: units have no rigid body.
    IAttributeCondition? BlockRigidbody { get; }
    IAttributeCondition? BlockZAxisRigidbody { get; }
    ICalculatedUnitAttributeCondition[] CalculatedConditions { get; }
    IReadOnlyList<SkillFamilyAvailabilitySettings> SkillFamilyAvailabilitySet { get; }
    IMovementStateMachineFactoryConfiguration MovementStateMachineConfig { get; }

    /// Metres a second.
    float MaxFallSpeed { get; }

    /// Metres a second, each second.
    float DefaultGravityAcceleration { get; }

    /// Different gravity for certain unit presets.
    IReadOnlyDictionary<UnitId, float> GravityAccelerations { get; }

    /// Attributes that the next hero takes over.
    IReadOnlyList<UnitAttribute> AttributesToSaveForCharacter { get; }

    /// Attributes that stay behind when the outfit changes.
    IReadOnlyList<UnitAttribute> AttributesToExcludeForSkin { get; }
}
