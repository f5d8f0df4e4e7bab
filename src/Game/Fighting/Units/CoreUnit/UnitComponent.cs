namespace Korrin.Units.CoreUnit;

/// A part of a unit, on its object or below.
public abstract class UnitComponent : SceneComponent
{
    private AbstractUnit? _unit;

    public IUnit Unit => _unit ??= Get<AbstractUnit>(In.Parents);
}
