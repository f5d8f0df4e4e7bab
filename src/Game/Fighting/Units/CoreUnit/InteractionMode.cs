namespace Korrin.Units.CoreUnit;

/// Whom an action is meant for.
public enum InteractionMode
{
    Friendly = 0,
    Opposite = 1,
    All = 2,
}
