namespace Korrin.Missions;

/// How units that come together stand.
public enum SpawnVariantType
{
    Circle,
    Crowd,
    Line,
    Single,
    Wedge,
}
