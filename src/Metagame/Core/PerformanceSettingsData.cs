using Korrin.Common.Metagame.Configuration.Data;

namespace Korrin.Common.Metagame.Core;

/// What one quality level means for the machine.
public sealed class PerformanceSettingsData(IEnumerable<string> activeShaders)
{
    public bool UnitsOutline { get; set; }
    public float UnitsOutlineDistance { get; set; }
    public int EngineQualityLevel { get; set; }
    public HashSet<string> ActiveShaders { get; set; } = [.. activeShaders];
    public float ResolutionScale { get; set; }
    public float LodBias { get; set; }
    public int TargetSlowFrameRation { get; set; }

    /// Share of slow frames above which quality falls.
    public float SFRThreshold { get; set; }

    /// Share of slow frames below which quality may rise.
    public float SFRLowerLimit { get; set; }
    public float ActivateCellDistance { get; set; }
    public int TextureQuality { get; set; }
    public DynamicObjectsConfig? DynamicObjectsConfig { get; set; }
    public int TargetDPI { get; set; }
    public TerrainPerformanceSettings TerrainSettings { get; set; } = null!;
}
