namespace Korrin.Missions;

/// The formation of units that appear together.
public enum SpawnVariantType
{
    Circle,
    Crowd,
    Line,
    Single,
    Wedge,
}
