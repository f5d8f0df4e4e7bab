namespace Korrin.Units.CoreUnit.Skills;

/// Whom a skill looks for, and where.
public sealed class SearchUnitConfig : Asset
{
    public enum SearchUnitType
    {
        Enemy = 0,
        Neutral = 1,
    }

    /// How many it needs, and how many it takes.
    public Vector2 TargetsCount { get; init; } = new(1, 100);

    /// The unit itself must pass this before anybody is looked for.
    public required IUnitCondition UnitConditions { get; init; }
    public IUnitCondition? UnitSearchConditions { get; init; }
    public required IUnitCondition TargetConditions { get; init; }

    /// What has to hold for all of them together.
    public IReadOnlyList<AbstractUnitSelectorCondition> Conditions { get; init; } = [];
    public bool AllowObstaclesBetween { get; init; }
    public bool UseCustomObstaclesLayers { get; init; }
    public Layers ObstaclesLayers { get; init; }
    public SearchUnitType UnitType { get; init; }

    /// Whether somebody may be there; off for skills that are only for when nobody is.
    public bool AllowUnitsInSearchArea { get; init; } = true;
    public VolumeScanMethod ScanMethod { get; init; }

    /// A cone that several skills share. It wins over the method.
    public AngleScanVolumePreset? AngleScanVolumePreset { get; init; }
    public MeshScanVolumeConfig? MeshScanVolumeConfig { get; init; }
    public AngleScanVolumeConfig? AngleScanVolumeConfig { get; init; }

    /// What makes a target the best one; else the game's usual choice.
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
