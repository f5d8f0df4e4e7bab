namespace Korrin.Units.CoreUnit.Combat;

/// The long attack of a motorbike. It hits everybody except its rider.
public sealed class BikeCollider : LongAttack
{
    private const float SecondsBetweenHits = 0.3f;

    private IUnit? _rider;

    public override IUnit? Unit => _rider;
    protected override float Scale => Transform.LocalScale.X;

    public void StartCheckHit(IUnit unit, DamageObject? damage)
    {
        _rider = unit;
        MaxTimeSinceLastHit = SecondsBetweenHits;
        StartCheckHit(damage, null, SecondsBetweenHits);
    }
}
