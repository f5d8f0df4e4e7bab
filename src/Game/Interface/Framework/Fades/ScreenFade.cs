using Korrin.UI;

namespace Korrin.World;

/// A white flash in two halves; the caller changes the scene between them. Times are seconds.
public sealed record ScreenFadeConfig
{
    public float DelayBeforeExposureChange { get; init; } = 1;

    /// Seconds from the moment when the picture begins to brighten.
    public float DelayBeforeVignetteShow { get; init; } = 1;
    public float ExposureChangeDuration { get; init; } = 1;
    public float EffectDurationBeforeSwap { get; init; } = 1;
    public float EffectDurationAfterSwap { get; init; } = 1;

    /// How bright the picture gets, in stops.
    public float MaximumExposure { get; init; } = 20;
    public string VignetteId { get; init; } = "WhiteFadeIn";
}

public static class ScreenFadeExtensions
{
    /// The task completes when the caller may change the scene.
    public static async Task ShowFadeAsync(
        this IRenderVolumesProvider volumes,
        IPopupProvider popups,
        ScreenFadeConfig? config,
        CancellationToken token
    )
    {
        if (config is null)
            return;
        await Wait.Seconds(config.DelayBeforeExposureChange).With(token);
        volumes.RampExposureAsync(0, config.MaximumExposure, config.ExposureChangeDuration, token).Forget();
        await Wait.Seconds(config.DelayBeforeVignetteShow).With(token);
        popups.Get<CharacterVignetteViewModel>(asSingle: true).ShowTemporaryVignette.Execute(config.VignetteId);
        await Wait.Seconds(config.EffectDurationBeforeSwap).With(token);
    }

    public static async Task HideFadeAsync(
        this IRenderVolumesProvider volumes,
        IPopupProvider popups,
        ScreenFadeConfig? config,
        CancellationToken token
    )
    {
        if (config is null)
            return;
        await Wait.Seconds(config.EffectDurationAfterSwap).With(token);
        popups.Get<CharacterVignetteViewModel>(asSingle: true).HideTemporaryVignette.Execute();
        await volumes.RampExposureAsync(config.MaximumExposure, 0, config.ExposureChangeDuration, token);
    }

    /// Ends the flash at once, for callers that were cancelled during it.
    public static void EndFade(this IRenderVolumesProvider volumes, IPopupProvider popups)
    {
        popups.Get<CharacterVignetteViewModel>(asSingle: true).HideTemporaryVignette.Execute();
        volumes.GetCurrent()?.SetExposure(0);
    }

    public static async Task RampExposureAsync(
        this IRenderVolumesProvider volumes,
        float from,
        float to,
        float duration,
        CancellationToken token
    )
    {
        if (volumes.GetCurrent() is not { } volume)
            return;
        await FrameTaskExtensions.LerpAsync(duration, share => volume.SetExposure(float.Lerp(from, to, share)), token: token);
    }

    private static void SetExposure(this RenderVolume volume, float stops)
    {
        if (volume.IsAlive)
            volume.Grade = volume.Grade with { Exposure = stops };
    }
}
