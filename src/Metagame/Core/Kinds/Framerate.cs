namespace Korrin.Common.Metagame.Core;

/// Frames a second.
public enum Framerate
{
    Low = 30,
    Medium = 45,
    High = 60,
    Ultra = 120,
}
