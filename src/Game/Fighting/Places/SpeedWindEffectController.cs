/*
 * Copies the strength of the wind into the material of a render pass whenever the service raises
 * its event. Initialize fetches the pass and subscribes, so nothing is drawn before it has run;
 * Dispose ends the subscription.
 */
namespace Korrin.World;

/// Draws the wind. The faster the player, the further it reaches into the picture.
public sealed class SpeedWindEffectController(
    ISpeedWindService speedWindService,
    IRenderPipelineRendererFeatureService renderPipelineRendererFeatureService
) : INeedInitialize, IDisposable
{
    private const float Speed = 1.6f;
    private const float FreeShare = 0.6f;
    private const float Reach = 0.3f;
    private static readonly NameId EnabledProperty = "_Enabled";
    private static readonly NameId SpeedProperty = "_Speed";
    private static readonly NameId MaskSizeProperty = "_MaskSize";
    private static readonly NameId AlphaProperty = "_Alpha";

    private RenderPass? _pass;

    public void Initialize()
    {
        _pass = renderPipelineRendererFeatureService.GetRendererFeature(RenderPipelineRendererFeatureService.SpeedWindEffectFeatureName);
        speedWindService.OnEffectStrengthChanged += UpdateMaterialProperties;
    }

    public void Dispose() => speedWindService.OnEffectStrengthChanged -= UpdateMaterialProperties;

    private void UpdateMaterialProperties()
    {
        if (_pass is not { Material.Values: { } values })
            return;
        // A pass that is off keeps its old material values. They are all written again on the next
        // event with rendering on.
        _pass.IsOn = speedWindService.IsRenderingEnabled;
        if (!_pass.IsOn)
            return;
        var strength = speedWindService.EffectStrengthNormalized;
        values.Set(EnabledProperty, 1);
        values.Set(SpeedProperty, Speed);
        // The mask shrinks as the wind grows: 0.6 at strength 0, 0.45 at 0.5 and 0.3 at 1.
        values.Set(MaskSizeProperty, FreeShare - Reach * strength);
        values.Set(AlphaProperty, strength);
    }
}
