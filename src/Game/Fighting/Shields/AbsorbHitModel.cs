namespace Korrin.Session;

/// A shield that swallows its next hits, `AbsorbHits` of them.
public sealed record AbsorbHitModel(int AbsorbHits, bool ShouldBeReflected, int BreakPriority, DamageObject? ReflectionDamage)
{
    public int AbsorbHits { get; set; } = AbsorbHits;
}
