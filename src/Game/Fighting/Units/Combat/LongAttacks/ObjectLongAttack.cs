namespace Korrin.Units.CoreUnit.Combat;

/// The long attack of an object that a unit has thrown.
public sealed class ObjectLongAttack : LongAttack
{
    private IUnit? _unit;

    public override IUnit? Unit => _unit;

    public void InitUnit(IUnit? unit) => _unit = unit;

    public void SetMaxTimeSinceLastHit(float value) => MaxTimeSinceLastHit = value;
}
