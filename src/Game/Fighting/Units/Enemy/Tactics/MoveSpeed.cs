namespace Korrin.Units;

/// The speed of a movement. Default: as the unit's movement settings define.
public enum MoveSpeed
{
    Default = 0,
    Run = 1,
    Walk = 2,
}
