/*
 * Basis for effects that draw a unit again through a named render pass. A derived class gives
 * StartEffect a routine that chooses the renderers, plays Flash and calls EndEffect when the
 * overlay should vanish. If the feature is absent or of another type, _pass is null and no routine
 * starts.
 */
namespace Korrin.Session;

/// Draws a unit once more in another material, for as long as a routine runs.
public abstract class OverlayRenderFeatureEffect(IRenderPipelineRendererFeatureService rendererFeatureService, string featureName)
{
    private static readonly NameId EffectVisibility = "_EffectVisibility";

    private readonly CoroutineContainer _effectRoutine = new();
    private readonly OverlayPass? _pass = rendererFeatureService.GetRendererFeature(featureName) as OverlayPass;

    protected void StartEffect(Routine routine)
    {
        if (_pass is null)
            return;
        _pass.IsOn = true;
        _effectRoutine.Start(routine);
    }

    protected void EndEffect()
    {
        _effectRoutine.Stop();
        _pass?.IsOn = false;
    }

    protected void SetRenderersToPass(IUnit unit)
    {
        if (_pass is null)
            return;
        // Clearing first keeps the previous unit from being drawn as well.
        _pass.Renderers.Clear();
        foreach (var renderer in unit.Animator.ActiveRenderers)
            if (renderer.Find<SkipMeshForCameraEffect>() is null)
                _pass.Renderers.Add(renderer);
    }

    protected Routine Flash(Curve visibility, float seconds, float strength)
    {
        // With a duration of 0 the loop is skipped, so nothing is divided by it. After 0.25 of 0.5
        // seconds the curve is read at 0.5.
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            _pass?.Material?.Values.Set(EffectVisibility, visibility.At(time / seconds) * strength);
            yield return Wait.Frame;
        }
    }
}
