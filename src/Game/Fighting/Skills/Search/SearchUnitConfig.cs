namespace Korrin.Units.CoreUnit.Skills;

/// The conditions and the volume of a search for targets.
public sealed class SearchUnitConfig : Asset
{
    public enum SearchUnitType
    {
        Enemy = 0,
        Neutral = 1,
    }

    /// The least and the greatest number of targets.
    public Vector2 TargetsCount { get; init; }

    /// The condition for the searching unit. While it does not hold, the skill cannot start with this search.
    public required IUnitCondition UnitConditions { get; init; }

    /// Another condition for the searching unit. While it does not hold, the search finds nobody, but a skill that needs no target can
    /// still start.
    public IUnitCondition? UnitSearchConditions { get; init; }
    public required IUnitCondition TargetConditions { get; init; }

    /// Conditions on all targets together.
    public IReadOnlyList<AbstractUnitSelectorCondition> Conditions { get; init; } = [];
    public bool AllowObstaclesBetween { get; init; }
    public bool UseCustomObstaclesLayers { get; init; }
    public Layers ObstaclesLayers { get; init; }
    public SearchUnitType UnitType { get; init; }

    /// Whether targets are allowed; false for skills that need an empty area.
    public bool AllowUnitsInSearchArea { get; init; } = true;
    public VolumeScanMethod ScanMethod { get; init; }

    /// A cone that several skills share. It replaces ScanMethod.
    public AngleScanVolumePreset? AngleScanVolumePreset { get; init; }
    public MeshScanVolumeConfig? MeshScanVolumeConfig { get; init; }
    public AngleScanVolumeConfig? AngleScanVolumeConfig { get; init; }

    /// The rules for the best target; null for the game's default.
    public TargetsSearchConfig? CustomSearchConfig { get; init; }

    public bool Accepts(int count) => count >= TargetsCount.X && count <= TargetsCount.Y;

    public IVolumeScanner GetScanner(TargetsSearchConfig global)
    {
        var search = CustomSearchConfig ?? global;
        if (AngleScanVolumePreset is { } preset)
            return new AngleVolumeScanner(search, preset.VolumeConfig);
        return ScanMethod switch
        {
            VolumeScanMethod.Angle => new AngleVolumeScanner(search, AngleScanVolumeConfig ?? new()),
            VolumeScanMethod.Mesh => new MeshVolumeScanner(MeshScanVolumeConfig ?? new()),
            _ => new MockVolumeScanner(),
        };
    }
}

public enum VolumeScanMethod
{
    Mesh = 0,
    Angle = 1,
}
