namespace Korrin.Units.CoreUnit.Skills;

/// Chooses whom a skill is for.
public interface IUnitFinder
{
    IUnit? Find();
    List<IUnit> FindAll();
}
