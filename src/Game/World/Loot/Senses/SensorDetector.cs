/*
 * Runs the material of a render feature through growing radii, one wave after another. StartSensor
 * writes the values that stay fixed for the run, then starts the RunWaves routine, which updates
 * the others each frame and switches the pass on and off. Construct must come first, since both
 * read the config it stores.
 */
namespace Korrin.World;

/// Draws the waves of light that spread from the hero.
public sealed class SensorDetector : SceneComponent
{
    private static readonly NameId Radius = "_Radius";
    private static readonly NameId OverlayEmission = "_OverlayEmission";
    private static readonly NameId LineWidth = "_LineWidth";
    private static readonly NameId OverlayColor = "_OverlayColor";
    private static readonly NameId RevealOrigin = "_RevealOrigin";

    private HeroSenseDetectorConfig _setting = null!;
    private IRenderPipelineRendererFeatureService _features = null!;
    private bool _startSensor;

    public void Construct(HeroSenseDetectorConfig setting, IRenderPipelineRendererFeatureService renderPipelineRendererFeatureService)
    {
        _setting = setting;
        _features = renderPipelineRendererFeatureService;
    }

    public void StartSensor(SceneCamera? camera)
    {
        // A call during a run is ignored, so a second routine doesn't compete for the same shader
        // values.
        if (
            _startSensor
            || camera is null
            || _features.GetRendererFeature(RenderPipelineRendererFeatureService.HeroSenseRendererFeatureName)
                is not { Material.Values: { } values } pass
        )
            return;
        values.Set(LineWidth, _setting.WaveWidth);
        values.Set(OverlayColor, _setting.WaveColor);
        StartRoutine(RunWaves(pass, values));
    }

    protected override void OnDisabled() => _startSensor = false;

    private Routine RunWaves(RenderPass pass, ShaderValues values)
    {
        _startSensor = pass.IsOn = true;
        try
        {
            // A wave begins once the previous one has reached WaveRange. WaveSpeed must be above
            // zero, or the radius never gets there.
            for (var wave = 0; wave < _setting.WaveNumber; wave++)
            for (var radius = 0f; radius < _setting.WaveRange; radius += _setting.WaveSpeed * Clock.Delta)
            {
                values.Set(Radius, radius);
                values.Set(RevealOrigin, new Vector4(Transform.Position, 0));
                // Emission is full at first, then fades linearly: with WaveRange 10 and
                // EmissionRange 2, the factor is 1 up to radius 8 and 0.5 at 9.
                values.Set(
                    OverlayEmission,
                    _setting.OverlayEmission * Math.Clamp((_setting.WaveRange - radius) / _setting.EmissionRange, 0, 1)
                );
                yield return Wait.EndOfFrame;
            }
        }
        finally
        {
            _startSensor = pass.IsOn = false;
        }
    }
}
