namespace Korrin.Units.CoreUnit.Skills;

/// Selects the units inside a volume. The returned list is reused by the next call.
public interface IVolumeScanner
{
    List<IUnit> GetTargets(IUnit searcher, IReadOnlyList<IUnit> targets);
}

public sealed class MockVolumeScanner : IVolumeScanner
{
    public List<IUnit> GetTargets(IUnit searcher, IReadOnlyList<IUnit> targets) => [];
}
