namespace Korrin.Units.CoreUnit;

/// What holds for all units.
public interface IUnitSettings
{
    IUnitCondition CanTakeDamage { get; }

    /// When a hit goes through all that protects; none: never.
    ICanPierceDamageCondition? CanDamagePierce { get; }
    IUnitCondition CanRunSkill { get; }
    IUnitCondition CanMove { get; }
    IAttributeCondition? BlockRigidbody { get; }
    IAttributeCondition? BlockZAxisRigidbody { get; }
    ICalculatedUnitAttributeCondition[] CalculatedConditions { get; }
    IReadOnlyList<SkillFamilyAvailabilitySettings> SkillFamilyAvailabilitySet { get; }
    IMovementStateMachineFactoryConfiguration MovementStateMachineConfig { get; }

    /// Metres a second.
    float MaxFallSpeed { get; }

    /// Metres a second, each second.
    float DefaultGravityAcceleration { get; }

    /// Gravity for kinds of units that fall differently.
    IReadOnlyDictionary<UnitId, float> GravityAccelerations { get; }

    /// Attributes that go over to the next hero.
    IReadOnlyList<UnitAttribute> AttributesToSaveForCharacter { get; }

    /// Attributes that stay behind when the outfit changes.
    IReadOnlyList<UnitAttribute> AttributesToExcludeForSkin { get; }
}
