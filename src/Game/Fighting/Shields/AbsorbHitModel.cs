namespace Korrin.Session;

/// A shield that absorbs the next `AbsorbHits` hits.
public sealed record AbsorbHitModel(int AbsorbHits, bool ShouldBeReflected, int BreakPriority, DamageObject? ReflectionDamage)
{
    public int AbsorbHits { get; set; } = AbsorbHits;
}
