/*
 * Turns the factory type that the configuration gives for a unit into a movement state machine.
 * `GetStateMachine` gets the factory through `GetFactory`, which leaves the choice to
 * `GetMovementFactory`, and then passes it the unit's settings. The services from the constructor
 * are not used here but handed on, to each factory those that it takes. Nothing is kept between
 * calls, so every call makes a new factory that is bound to the given unit.
 */
namespace Korrin.Units.CoreUnit;

/// Chooses the factory that fits a unit, and has it make the unit's movement states.
public sealed class AbstractMovementStateMachineFactory(
    IMovementStateMachineFactoryConfiguration configuration,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput,
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    ISpeedWindService speedWindService,
    IEquipmentService equipmentService,
    IMountFactory mountFactory
) : IAbstractMovementStateMachineFactory
{
    /// <summary>
    /// Fails with the exception from `GetMovementFactory` if the configured type has no case there.
    /// </summary>
    public IMovementStateMachineFactory GetFactory(IUnit unit) => GetMovementFactory(unit, configuration.GetStateMachineFactoryType(unit));

    /// <summary>
    /// The factory is made before the settings are read, so a type without a case throws first.
    /// Type and settings come from separate lookups for the same unit and must suit each other.
    /// </summary>
    public IMovementStateMachine GetStateMachine(IUnit unit) =>
        GetFactory(unit).GetStateMachine(configuration.GetStateMachineSettings(unit));

    /// <summary>
    /// Takes the type as an argument, so a caller can ask for another factory than the configured
    /// one. Some types share a factory: `John` gets the same one as `Ruvizuri`, and `WizardBoy` the
    /// same as `RidiVir`. A new type needs its own case, because otherwise the last one throws at
    /// run time.
    /// </summary>
    public IMovementStateMachineFactory GetMovementFactory(IUnit unit, MovementStateMachineFactoryType value) =>
        value switch
        {
            MovementStateMachineFactoryType.BaseEnemy => new EnemyMovementStateMachineFactory(unit, cameraManager),
            MovementStateMachineFactoryType.BasePlayer or MovementStateMachineFactoryType.Zidavo => new ZidavoMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager,
                gameFeaturesConfiguration
            ),
            MovementStateMachineFactoryType.Vezi => new VeziMovementStateMachineFactory(unit, cameraManager, inputManager),
            MovementStateMachineFactoryType.Ruvizuri or MovementStateMachineFactoryType.John => new RuvizuriMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager
            ),
            MovementStateMachineFactoryType.Ruror => new RurorMovementStateMachineFactory(unit, cameraManager, inputManager),
            MovementStateMachineFactoryType.Vuvivor => new VuvivorMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager,
                rotationInput
            ),
            MovementStateMachineFactoryType.Zarirovid => new ZarirovidMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager,
                rotationInput
            ),
            MovementStateMachineFactoryType.Dazo => new DazoMovementStateMachineFactory(unit, cameraManager, inputManager, rotationInput),
            MovementStateMachineFactoryType.WizardGirl => new WizardGirlMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager,
                rotationInput
            ),
            MovementStateMachineFactoryType.RidiVir or MovementStateMachineFactoryType.WizardBoy => new RidiVirMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager,
                speedWindService,
                equipmentService
            ),
            MovementStateMachineFactoryType.Wizard => new WizardMovementStateMachineFactory(
                unit,
                cameraManager,
                inputManager,
                rotationInput,
                speedWindService,
                equipmentService,
                mountFactory
            ),
            _ => throw new NotImplementedException($"Movement factory for ({value}) not implemented"),
        };
}
