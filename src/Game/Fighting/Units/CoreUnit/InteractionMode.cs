namespace Korrin.Units.CoreUnit;

/// The teams that an action applies to.
public enum InteractionMode
{
    Friendly = 0,
    Opposite = 1,
    All = 2,
}
