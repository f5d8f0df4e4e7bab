/*
 * Adds four passes to Graphics.Passes when the service is built, and switches them on or off by
 * name afterwards. The passes live in that static list and not in the service, so another instance
 * finds and switches the same ones.
 */
namespace Korrin.Session;

/// Extra steps of drawing, by name.
public interface IRenderPipelineRendererFeatureService
{
    void SetFeatureEnabled(string featureName, bool value);
    RenderPass? GetRendererFeature(string featureName);
}

public sealed class RenderPipelineRendererFeatureService : IRenderPipelineRendererFeatureService
{
    public const string HeroSenseRendererFeatureName = "HerosenseEffectPost";
    public const string EnergyShieldFeatureName = "EnergyShieldPost";
    public const string ReflectiveHighlightFeatureName = "ReflectiveHighlightPost";
    public const string SpeedWindEffectFeatureName = "SpeedWindEffectPost";

    public RenderPipelineRendererFeatureService()
    {
        Add(new OverlayPass { Name = EnergyShieldFeatureName }, "EnergyShield");
        Add(new OverlayPass { Name = ReflectiveHighlightFeatureName }, "ReflectiveHighlight");
        Add(new ScreenPass { Name = HeroSenseRendererFeatureName }, "HeroSense");
        Add(new ScreenPass { Name = SpeedWindEffectFeatureName }, "SpeedWind");
    }

    public RenderPass? GetRendererFeature(string featureName) => Graphics.FindPass(featureName);

    /// <summary>
    /// A name without a pass is logged as an error and changes nothing.
    /// </summary>
    public void SetFeatureEnabled(string featureName, bool value)
    {
        if (GetRendererFeature(featureName) is { } feature)
            feature.IsOn = value;
        else
            DevLogs.LogError($"Can't find Renderer Feature with name {featureName}");
    }

    private static void Add(RenderPass pass, string material)
    {
        // A pass already listed under this name stays with its material and its IsOn; a second one
        // would be drawn as well.
        if (Graphics.FindPass(pass.Name) is not null)
            return;
        // The pass gets its own copy, so that values set on it don't reach the loaded asset.
        pass.Material = Assets.Load<Material>("Effects/Passes/" + material).Copy();
        Graphics.Passes.Add(pass);
    }
}
