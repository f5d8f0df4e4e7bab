namespace Korrin.Units.CoreUnit.Combat;

/// The long attack of a unit that hits with its own body.
public abstract class AbstractLongAttack : LongAttack
{
    private IUnit? _unit;

    public override IUnit Unit => _unit ??= Get<AbstractUnit>(In.Parents);

    public override void StartCheckHit(DamageObject? damage, List<UnitTeam>? unitTypes, float maxTimeSinceLastHit)
    {
        MaxTimeSinceLastHit = maxTimeSinceLastHit;
        base.StartCheckHit(damage, unitTypes, maxTimeSinceLastHit);
    }
}

public sealed class LongAttackController : AbstractLongAttack;
