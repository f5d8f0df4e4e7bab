namespace Korrin.Units.CoreUnit.Skills;

/// Chooses the target of a skill.
public interface IUnitFinder
{
    IUnit? Find();
    List<IUnit> FindAll();
}
