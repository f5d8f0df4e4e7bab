namespace Korrin.Units.CoreUnit.Combat;

/// The last hit on a unit, and its time. Empty before the first hit.
public readonly record struct LastHitData(DamageObject? Damage, int DeathId, double Time)
{
    public IUnit? Inflictor => Damage?.TemporaryData.Inflictor;
    public int KnockDownAnimationIndex => Damage?.Effects.KnockDownAnimationIndex ?? 0;
}
