namespace Korrin.Units.CoreUnit.Combat;

/// What a unit was hit by last, and when. Nothing before the first hit.
public readonly record struct LastHitData(DamageObject? Damage, int DeathId, double Time)
{
    public IUnit? Inflictor => Damage?.TemporaryData.Inflictor;
    public int KnockDownAnimationIndex => Damage?.Effects.KnockDownAnimationIndex ?? 0;
}
