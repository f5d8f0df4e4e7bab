namespace Korrin.Visuals;

/// How one strand of a set comes and goes.
public sealed record MathWebConfig(MathWebBehaviourPreset? Spawn, MathWebBehaviourPreset? Destroy);
