namespace Korrin.Infrastructure;

/// Leaves out what some level's list of shaders names and the one in force doesn't: light that is only there to please.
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

    /// What it decides on is found afterwards.
    protected override void OnConstructed() { }
}
