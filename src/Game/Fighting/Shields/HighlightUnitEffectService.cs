/*
 * Flashes an overlay once over the given unit and switches it off again. StartEffect turns the
 * pass on and runs the local routine, which has to call EndEffect itself, because the base class
 * does not do so when a routine finishes.
 */
namespace Korrin.Session;

public interface IHighlightUnitEffectService
{
    void StartEffect(IUnit unit);
}

/// A flash over a unit that has reflected a hit.
public sealed class HighlightUnitEffectService(
    IRenderPipelineRendererFeatureService rendererFeatureService,
    EnergeticShieldEffectConfig config
)
    : OverlayRenderFeatureEffect(rendererFeatureService, RenderPipelineRendererFeatureService.ReflectiveHighlightFeatureName),
        IHighlightUnitEffectService
{
    public void StartEffect(IUnit unit)
    {
        StartEffect(Run());

        Routine Run()
        {
            SetRenderersToPass(unit);
            yield return Wait.For(Flash(config.ReflectiveHighlightHitVisibility, config.ReflectiveHighlightHitVisibilityDuration, 1));
            EndEffect();
        }
    }
}
