namespace Korrin.Session;

/// So many hits never arrive.
public sealed record AbsorbHitModel(int AbsorbHits, bool ShouldBeReflected, int BreakPriority, DamageObject? ReflectionDamage)
{
    public int AbsorbHits { get; set; } = AbsorbHits;
}
