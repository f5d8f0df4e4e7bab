/*
 * Ties the shield overlay to the shield's strength, from Initialize until Dispose. Each change of
 * strength starts Run, which flashes once and then leaves the overlay on, or ends it if the shield
 * is broken. A new player unit goes the same way, or clears the overlay if it has no shield.
 */
namespace Korrin.Session;

/// Shows the player's shield while it lasts, with a flash at each hit.
public sealed class EnergeticShieldEffectController(
    IRenderPipelineRendererFeatureService rendererFeatureService,
    EnergeticShieldEffectConfig config,
    IPlayerProvider playerProvider,
    IPlayerEnergeticShieldService shieldService
)
    : OverlayRenderFeatureEffect(rendererFeatureService, RenderPipelineRendererFeatureService.EnergyShieldFeatureName),
        IInitialize,
        IDisposable
{
    public void Initialize()
    {
        playerProvider.OnSpawnPlayer += OnSpawnPlayer;
        shieldService.OnShieldStrengthChanged += ShowHit;
    }

    public void Dispose()
    {
        playerProvider.OnSpawnPlayer -= OnSpawnPlayer;
        shieldService.OnShieldStrengthChanged -= ShowHit;
    }

    private void OnSpawnPlayer(IUnit player)
    {
        if (shieldService.ShieldStrength > 0)
            ShowHit();
        else
            EndEffect();
    }

    private void ShowHit() => StartEffect(Run());

    private Routine Run()
    {
        // When the shield has just broken, the renderers set earlier stay for the last flash.
        if (shieldService.ShieldStrength > 0 && playerProvider.Unit is { } player)
            SetRenderersToPass(player);
        // With the default values, 3 hits left give 0.6 + 0.2 * 2 = 1, one hit gives 0.6, and a
        // broken shield flashes at 0.4.
        var visibility = config.MinimalVisibility + config.StrengthVisibilityBonus * (shieldService.ShieldStrength - 1);
        yield return Wait.For(Flash(config.HighlightHitVisibilityMultiplier, config.HighlightHitVisibilityMultiplierDuration, visibility));
        if (shieldService.ShieldStrength < 1)
            EndEffect();
    }
}
