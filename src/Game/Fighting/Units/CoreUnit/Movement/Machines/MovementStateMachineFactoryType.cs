namespace Korrin.Units.CoreUnit;

/// The available state machines. Some names stand for the same one: `AbstractMovementStateMachineFactory` shows which.
public enum MovementStateMachineFactoryType
{
    BasePlayer = 0,
    BaseEnemy = 1,
    Zidavo = 2,
    RidiVir = 3,
    Vezi = 4,
    Ruvizuri = 5,
    Ruror = 6,
    John = 7,
    Vuvivor = 8,
    Zarirovid = 9,
    Dazo = 10,
    WizardBoy = 11,
    WizardGirl = 12,
    Wizard = 13,
}
