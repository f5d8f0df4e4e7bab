namespace Korrin.Units.CoreUnit.Skills;

/// Places around those that a skill has found.
public interface ISkillPositionsProvider
{
    IEnumerable<Vector3> GetPosition(IReadOnlyList<IUnit>? foundTargets);
}

public abstract class AbstractSkillPositionsProviderModel : Asset
{
    /// Makes the places for the unit that is to stand there.
    public abstract ISkillPositionsProvider Build(IUnit unit);
}

public sealed class BehindUnitsBackPositionsModel : AbstractSkillPositionsProviderModel
{
    public override ISkillPositionsProvider Build(IUnit unit) => new BehindUnitsBackPositions(unit);
}

/// The places right behind each of them, as they stand when it is read.
public sealed class BehindUnitsBackPositions(IUnit unit) : ISkillPositionsProvider
{
    public IEnumerable<Vector3> GetPosition(IReadOnlyList<IUnit>? foundTargets)
    {
        foreach (var target in foundTargets ?? [])
            if (target is { IsExist: true } && unit is { IsExist: true })
                yield return unit.GetBehindBackPosition(target);
    }
}
