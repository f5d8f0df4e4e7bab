namespace Korrin.Units;

/// How fast to move. Default: as the unit's own movement says.
public enum MoveSpeed
{
    Default = 0,
    Run = 1,
    Walk = 2,
}
