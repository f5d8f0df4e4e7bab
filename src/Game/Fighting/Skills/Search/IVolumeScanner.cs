namespace Korrin.Units.CoreUnit.Skills;

/// Sorts out who is in a space. Its answer holds until it is asked again.
public interface IVolumeScanner
{
    List<IUnit> GetTargets(IUnit searcher, IReadOnlyList<IUnit> targets);
}

public sealed class MockVolumeScanner : IVolumeScanner
{
    public List<IUnit> GetTargets(IUnit searcher, IReadOnlyList<IUnit> targets) => [];
}
