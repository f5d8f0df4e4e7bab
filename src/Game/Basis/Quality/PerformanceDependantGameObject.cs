/*
 * Shows an object only from MinimalQualityLevel upwards. The level comes from the service, not
 * from the settings passed in.
 */
namespace Korrin.Infrastructure;

/// Decoration that weak machines go without.
public sealed class PerformanceDependantGameObject : AbstractPerformanceDependantComponent
{
    public required SceneObject GameObject { get; init; }
    public QualityLevel MinimalQualityLevel { get; init; }

    public override void SettingsUpdated(PerformanceSettingsData settings) =>
        GameObject.IsActive = PerformanceService.CurrentQualityLevel >= MinimalQualityLevel;
}
