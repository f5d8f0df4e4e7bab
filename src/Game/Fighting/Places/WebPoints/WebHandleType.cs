/*
 * Sorts zip targets; a handle without a set type counts as Environment.
 */
namespace Korrin.World;

public enum WebHandleType
{
    Environment = 0,
    Enemy = 1,
    Car = 2,
    MissionCar = 3,
}
