namespace Korrin.Units.CoreUnit.Combat;

public sealed class DropWeaponReactionData : UnitReactionData
{
    /// Whether the weapon is gone instead of lying on the ground.
    public bool DestroyWeapon { get; init; }
    public Vector3 DropForce { get; init; }

    /// Whether the weapons of both hands are dropped.
    public bool DropAll { get; init; }
}

/// Makes the unit drop its weapon.
public sealed class DropWeaponReaction(IUnit unit) : UnitReaction<DropWeaponReactionData>(unit)
{
    protected override void Start()
    {
        if (Attributes.Has(UnitAttributesUtility.IgnoreDropWeapon) || Unit.Weapons is not { IsEquipped: true })
            Complete();
        else
            Run(Drop());
    }

    private Routine Drop()
    {
        DropOne();
        while (Data.DropAll && Unit.IsExist && Unit.Weapons.IsEquipped)
        {
            DropOne();
            yield return Wait.Frame;
        }
        if (Unit.IsExist)
            Complete();
    }

    private void DropOne() => Unit.Weapons.DropCurrentWeapon(Data.DestroyWeapon, Data.DropForce, startTriggers: false);
}
