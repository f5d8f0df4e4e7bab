using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class QualitySettingsConfig : Asset
{
    public QualityDetectionType QualityDetectionType { get; set; }

    /// Whether the quality follows the machine. Else every machine runs at Medium.
    public bool IsQualityLevelControlEnabled { get; set; }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<int> PerformanceScoreThresholds { get; set; } = [30, 100];

    /// Megabytes of memory from which a machine is a level better.
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<int> PerformanceRAMThresholds { get; set; } = [3072, 5120];
    public List<PerformanceSettingsConfig> PerformanceSettingsSet { get; set; } = [];
    public bool IsForceLowQualityForRAMThresholdEnabled { get; set; }
    public int ForceLowQualityForRAMThreshold { get; set; }
    public bool IsLowQualitySceneFallbackEnabled { get; set; }
    public List<SceneFallbackConfig> SceneFallbackConfigSet { get; set; } = [];
    public Framerate DefaultUIFramerate { get; set; } = Framerate.Low;
    public Framerate DefaultBattleFramerate { get; set; } = Framerate.Low;

    /// Seconds between two steps of physics.
    public float DefaultFixedTimestep { get; set; }
    public int DefaultTextureQuality { get; set; }

    /// Whether `DefaultActivateCellDistance` and `DefaultDynamicObjectConfig` replace the settings of every quality level.
    public bool UseDefaultDynamicObjectsConfig { get; set; }
    public float DefaultActivateCellDistance { get; set; }
    public DynamicObjectsConfig? DefaultDynamicObjectConfig { get; set; }

    public PerformanceSettingsConfig GetPerformanceSettingsConfig(QualityLevel qualityLevel) =>
        PerformanceSettingsSet.GetSingle(qualityLevel, static (entry, level) => entry.QualityLevel == level, "with quality level");

    public sealed class SceneFallbackConfig
    {
        public SceneId MainSceneId { get; set; } = null!;
        public SceneId FallbackSceneId { get; set; } = null!;
    }
}
