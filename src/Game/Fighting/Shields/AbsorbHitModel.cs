namespace Korrin.Session;

/// A shield that absorbs the next `AbsorbHits` hits. It may answer each one with `ReflectionDamage`, whose priority against the attacker's
/// skill is `BreakPriority`.
public sealed record AbsorbHitModel(int AbsorbHits, bool ShouldBeReflected, int BreakPriority, DamageObject? ReflectionDamage)
{
    public int AbsorbHits { get; set; } = AbsorbHits;
}
