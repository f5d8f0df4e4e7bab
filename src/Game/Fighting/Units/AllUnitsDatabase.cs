/*
 * Looks up unit presets by id in a dictionary that is built from the assets on first access and
 * then kept.
 */
namespace Korrin.Units;

public interface IUnitsDatabase
{
    UnitPreset Get(UnitId unitId);
}

/// All unit presets in the folder Units.
public sealed class AllUnitsDatabase : IUnitsDatabase
{
    private readonly Lazy<Dictionary<string, UnitPreset>> _units = new(() =>
    {
        var units = new Dictionary<string, UnitPreset>();
        // If two presets share an id, the first one loaded wins and the other is silently left
        // out.
        foreach (var preset in Assets.All<UnitPreset>())
            units.TryAdd(preset.Id!, preset);
        return units;
    });

    public IReadOnlyCollection<UnitPreset> AllUnits => _units.Value.Values;

    /// <summary>
    /// An unknown id throws, so callers do not get null.
    /// </summary>
    public UnitPreset Get(UnitId unitId) =>
        _units.Value.TryGetValue(unitId!, out var preset)
            ? preset
            : throw new InvalidOperationException($"The unit preset with id {unitId} is not found");
}
