namespace Korrin.Units.Animation;

/// When a unit's shape is seen through walls.
public enum SeeThroughMode
{
    WhenHighlighted,
    AlwaysWhenOccluded,
    Never,
}
