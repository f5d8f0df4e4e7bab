namespace Korrin.Infrastructure;

/// Switches off lights that are only decoration: those whose shader another quality level lists and the present one doesn't.
public sealed class PerformanceDependantRenderer : AbstractPerformanceDependantComponent
{
    private static readonly QualityLevel[] Levels = [QualityLevel.Low, QualityLevel.Medium, QualityLevel.High];

    private Renderer[] _dependantRenderers = [];

    public void Construct(IQualitySettingsConfiguration qualitySettingsConfiguration)
    {
        var shaders = Levels.SelectMany(level => qualitySettingsConfiguration.GetPerformanceSettings(level).ActiveShaders).ToHashSet();
        _dependantRenderers =
        [
            .. FindAll<Renderer>(In.AllChildren)
                .Where(renderer => renderer.Materials.Count > 0 && shaders.Contains(renderer.Materials[0].Shader)),
        ];
        if (PerformanceService.CurrentPerformanceSettings is { } settings)
            SettingsUpdated(settings);
    }

    public override void SettingsUpdated(PerformanceSettingsData settings)
    {
        foreach (var renderer in _dependantRenderers)
            renderer.IsOn = settings.ActiveShaders.Contains(renderer.Materials[0].Shader);
    }

    /// Left empty: Construct applies the settings after it has found the renderers.
    protected override void OnConstructed() { }
}
