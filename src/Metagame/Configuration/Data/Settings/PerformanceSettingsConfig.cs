namespace Korrin.Common.Metagame.Configuration.Data;

/// What one quality level means for the machine.
public sealed class PerformanceSettingsConfig
{
    public QualityLevel QualityLevel { get; set; } = QualityLevel.Low;
    public bool UnitsOutline { get; set; }
    public int EngineQualityLevel { get; set; }
    public List<string> ActiveShaders { get; set; } = [];
    public float ResolutionScale { get; set; } = 1;
    public float LodBias { get; set; }
    public int TargetSFR { get; set; }

    /// Share of slow frames above which quality falls.
    public float SFRThreshold { get; set; }
    public int TextureQuality { get; set; }

    /// Share of slow frames below which quality may rise.
    public float SFRLowerLimit { get; set; }
    public float ActivateCellDistance { get; set; }
    public DynamicObjectsConfig? DynamicObjectsConfig { get; set; }
    public float UnitsOutlineDistance { get; set; }
    public int TargetDPI { get; set; }
    public TerrainPerformanceSettings TerrainSettings { get; set; } = new();
}

/// Ground and plants. Distances are metres.
public sealed class TerrainPerformanceSettings
{
    /// The share of small plants that stand.
    public float DetailDensity { get; set; } = 1;
    public float DetailDistance { get; set; } = 80;
    public float TreeDistance { get; set; } = 5000;

    /// From this distance on only a tree's outline is drawn.
    public float TreeBillboardDistance { get; set; } = 50;

    /// Metres over which a tree disappears at the end of its range.
    public float TreeCrossFadeLength { get; set; } = 5;

    /// How far the drawn ground may differ from the true one. More is coarser.
    public float HeightmapPixelError { get; set; } = 5;
}
