/*
 * Chooses the movement settings and the kind of state machine for a unit. Both getters look for an
 * entry with the id of the unit's preset and otherwise use the default for players or for enemies.
 */
namespace Korrin.Units.CoreUnit;

public sealed class MovementStateMachineFactoryConfiguration : Asset, IMovementStateMachineFactoryConfiguration
{
    /// The state machines for each kind of unit. The first match counts.
    public IReadOnlyList<UnitMovementFactoryTypeContainer> UnitMovementFactoryTypeSet { get; init; } = [];
    public MovementStateMachineFactoryType PlayerBaseFactoryType { get; init; } = MovementStateMachineFactoryType.BasePlayer;
    public MovementStateMachineFactoryType EnemyBaseFactoryType { get; init; } = MovementStateMachineFactoryType.BaseEnemy;
    public required ThirdPersonMovementSettings EnemyBaseFactorySettings { get; init; }
    public required ThirdPersonMovementSettings PlayerBaseFactorySettings { get; init; }

    /// <summary>
    /// Null means that no entry has this id, and the callers then take the team default. If two
    /// entries share an id, the later one has no effect.
    /// </summary>
    public UnitMovementFactoryTypeContainer? GetConfig(IUnit unit)
    {
        foreach (var container in UnitMovementFactoryTypeSet)
            if (container.Id == unit.Stats.Preset.Id)
                return container;
        return null;
    }

    /// <summary>
    /// The team default applies in two cases: there is no entry, or the entry leaves Settings null.
    /// </summary>
    public ThirdPersonMovementSettings GetStateMachineSettings(IUnit unit) =>
        GetConfig(unit)?.Settings ?? (unit.IsPlayer() ? PlayerBaseFactorySettings : EnemyBaseFactorySettings);

    /// <summary>
    /// Here the team default applies only without an entry. An entry that leaves out FactoryType
    /// yields BasePlayer, the zero value of the enum, for enemies too.
    /// </summary>
    public MovementStateMachineFactoryType GetStateMachineFactoryType(IUnit unit) =>
        GetConfig(unit)?.FactoryType ?? (unit.IsPlayer() ? PlayerBaseFactoryType : EnemyBaseFactoryType);
}
