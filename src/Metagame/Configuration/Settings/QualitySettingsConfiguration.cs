using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration;

public sealed class QualitySettingsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IQualitySettingsConfiguration
{
    private QualitySettingsConfig Quality => Config.QualitySettings;

    public bool IsQualityLevelControlEnabled => Quality.IsQualityLevelControlEnabled;
    public bool IsForceLowQualityForRAMThresholdEnabled => Quality.IsForceLowQualityForRAMThresholdEnabled;
    public int ForceLowQualityForRamThreshold => Quality.ForceLowQualityForRAMThreshold;
    public bool IsLowQualitySceneFallbackEnabled => Quality.IsLowQualitySceneFallbackEnabled;
    public float FixedTimestep => Quality.DefaultFixedTimestep;
    public Framerate BattleFramerate => Quality.DefaultBattleFramerate;
    public Framerate UIFramerate => Quality.DefaultUIFramerate;
    public int TextureQuality => Quality.DefaultTextureQuality;
    public QualityDetectionType QualityDetectionType => Quality.QualityDetectionType;

    public QualityLevel GetQualityLevel(float performanceScore, int systemMemorySize) =>
        Quality.QualityDetectionType switch
        {
            QualityDetectionType.PerformanceScore or QualityDetectionType.Dynamic => LevelAbove(
                Quality.PerformanceScoreThresholds,
                performanceScore
            ),
            QualityDetectionType.RAM => LevelAbove(Quality.PerformanceRAMThresholds, systemMemorySize),
            _ => QualityLevel.Low,
        };

    public PerformanceSettingsData GetPerformanceSettings(QualityLevel qualityLevel)
    {
        var quality = Quality;
        var level = quality.GetPerformanceSettingsConfig(qualityLevel);
        var useDefaults = quality.UseDefaultDynamicObjectsConfig;
        return new(level.ActiveShaders)
        {
            UnitsOutline = level.UnitsOutline,
            UnitsOutlineDistance = level.UnitsOutlineDistance,
            EngineQualityLevel = level.EngineQualityLevel,
            ResolutionScale = level.ResolutionScale,
            LodBias = level.LodBias,
            TargetSlowFrameRation = level.TargetSFR,
            SFRThreshold = level.SFRThreshold,
            SFRLowerLimit = level.SFRLowerLimit,
            TextureQuality = level.TextureQuality,
            TargetDPI = level.TargetDPI,
            TerrainSettings = level.TerrainSettings,
            ActivateCellDistance = useDefaults ? quality.DefaultActivateCellDistance : level.ActivateCellDistance,
            DynamicObjectsConfig = useDefaults ? quality.DefaultDynamicObjectConfig : level.DynamicObjectsConfig,
        };
    }

    public bool TryGetLowQualitySceneFallback(SceneId mainSceneId, [NotNullWhen(true)] out SceneId? fallbackSceneId)
    {
        fallbackSceneId = Quality.SceneFallbackConfigSet.Find(fallback => fallback.MainSceneId == mainSceneId)?.FallbackSceneId;
        return fallbackSceneId is not null;
    }

    /// The level for a value: one up for each threshold passed, at most two.
    private static QualityLevel LevelAbove(List<int> thresholds, double value) =>
        (QualityLevel)thresholds.TakeWhile(threshold => threshold < value).Take(2).Count();
}
