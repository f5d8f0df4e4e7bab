namespace Korrin.Units.CoreUnit.Combat;

/// The blow of something that a unit has thrown.
public sealed class ObjectLongAttack : LongAttack
{
    private IUnit? _unit;

    public override IUnit? Unit => _unit;

    public void InitUnit(IUnit? unit) => _unit = unit;

    public void SetMaxTimeSinceLastHit(float value) => MaxTimeSinceLastHit = value;
}
