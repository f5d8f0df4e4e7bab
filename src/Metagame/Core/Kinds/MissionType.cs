namespace Korrin.Common.Metagame.Core;

public enum MissionType
{
    Fight,
    Delivery,
    ChaseCar,
    Tutorial,
    ReachPoint,
    DefendObject,
    ChaseEnemy,
    InteractableObject,
    WaypointTrail,
    Debug = 99,
    None = 100,
}
