namespace Korrin.Units.CoreUnit.Skills;

/// Positions near the targets that a skill has found.
public interface ISkillPositionsProvider
{
    IEnumerable<Vector3> GetPosition(IReadOnlyList<IUnit>? foundTargets);
}

public abstract class AbstractSkillPositionsProviderModel : Asset
{
    /// Creates the positions for the unit that will stand there.
    public abstract ISkillPositionsProvider Build(IUnit unit);
}

public sealed class BehindUnitsBackPositionsModel : AbstractSkillPositionsProviderModel
{
    public override ISkillPositionsProvider Build(IUnit unit) => new BehindUnitsBackPositions(unit);
}

/// The positions directly behind each target, calculated when they are read.
public sealed class BehindUnitsBackPositions(IUnit unit) : ISkillPositionsProvider
{
    public IEnumerable<Vector3> GetPosition(IReadOnlyList<IUnit>? foundTargets)
    {
        foreach (var target in foundTargets ?? [])
            if (target is { IsExist: true } && unit is { IsExist: true })
                yield return unit.GetBehindBackPosition(target);
    }
}
