using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration;

public interface IQualitySettingsConfiguration
{
    bool IsQualityLevelControlEnabled { get; }
    bool IsForceLowQualityForRAMThresholdEnabled { get; }
    int ForceLowQualityForRamThreshold { get; }
    bool IsLowQualitySceneFallbackEnabled { get; }
    float FixedTimestep { get; }
    Framerate BattleFramerate { get; }
    Framerate UIFramerate { get; }
    int TextureQuality { get; }
    QualityDetectionType QualityDetectionType { get; }

    /// The quality that suits a machine. Its memory is told in megabytes.
    QualityLevel GetQualityLevel(float performanceScore, int systemMemorySize);
    PerformanceSettingsData GetPerformanceSettings(QualityLevel qualityLevel);
    bool TryGetLowQualitySceneFallback(SceneId mainSceneId, [NotNullWhen(true)] out SceneId? fallbackSceneId);
}
