/*
 * Keeps the neutral units in a list without duplicates, so one Remove undoes repeated Adds.
 */
namespace Korrin.Units;

/// The neutral units, such as passers-by.
public interface INPCProvider
{
    IReadOnlyList<IUnit> Units { get; }
    void Add(IUnit unit);
    void Remove(IUnit unit);
}

public sealed class NPCProvider : INPCProvider
{
    private readonly List<IUnit> _units = [];

    /// <summary>
    /// The live list and not a copy, so later changes show.
    /// </summary>
    public IReadOnlyList<IUnit> Units => _units;

    public void Add(IUnit unit)
    {
        if (!_units.Contains(unit))
            _units.Add(unit);
    }

    public void Remove(IUnit unit) => _units.Remove(unit);
}
