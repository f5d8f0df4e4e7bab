/*
 * Shows a hero's overlay on three separate panels: a blinking screen, a picture with a material,
 * and particles. For each panel the view model has one flag that switches it and one property with
 * its settings, and OnBind follows all of them. Settings of null change nothing, so a panel keeps
 * its last look until new settings arrive. The blink runs in BlinkScreenEffect; particle panels
 * are copied from prefabs and kept for reuse.
 */
using R3;

namespace Korrin.UI;

public sealed record CharacterVignetteMaterialSettings
{
    public Material? Material { get; init; }
    public Sprite? BackImage { get; init; }
    public Color BackImageColor { get; init; } = Color.White;
}

/// A panel of the interface with particles on it.
public sealed record CharacterVignetteParticleSettings(SceneObject ParticlesPanelPrefab);

/// An overlay for a hero's special actions: a blink, a picture or particles.
public sealed class CharacterVignetteViewModel : PopupViewModelBase
{
    public ReactiveProperty<bool> IsActiveMaterial { get; } = new();
    public ReactiveProperty<bool> IsActiveBlink { get; } = new();
    public ReactiveProperty<bool> IsActiveParticle { get; } = new();
    public ReactiveProperty<BlinkScreenEffectSettings?> BlinkScreenEffectSettings { get; } = new();
    public ReactiveProperty<CharacterVignetteMaterialSettings?> VignetteMaterial { get; } = new();
    public ReactiveProperty<CharacterVignetteParticleSettings?> ParticleSettings { get; } = new();
    public INotifyCommand<string> ShowVignette { get; } = new NotifyCommand<string>();
    public IActionCommand HideVignette { get; } = new ActionCommand();
    public INotifyCommand<string> ShowTemporaryVignette { get; } = new NotifyCommand<string>();
    public IActionCommand HideTemporaryVignette { get; } = new ActionCommand();
}

public sealed class CharacterVignetteView : PopupViewBase<CharacterVignetteViewModel>
{
    /// <summary>
    /// Compares keys by reference, because records are otherwise equal by value and two separate
    /// settings with equal contents would share one panel.
    /// </summary>
    private readonly Dictionary<CharacterVignetteParticleSettings, SceneObject> _particleSystemContainersMap = new(
        ReferenceEqualityComparer.Instance
    );
    /// <summary>
    /// The particle panel shown last, remembered so that the next one can replace it.
    /// </summary>
    private SceneObject? _currentParticleTransform;

    public required SceneObject BlinkPanelRoot { get; init; }
    public required BlinkScreenEffect BlinkPanel { get; init; }
    public required SceneObject MaterialPanelRoot { get; init; }
    public required Picture MaterialImage { get; init; }
    public required SceneObject ParticlePanelRoot { get; init; }

    protected override void OnBind(CharacterVignetteViewModel model)
    {
        Follow(model.IsActiveMaterial, isActive => MaterialPanelRoot.IsActive = isActive);
        Follow(
            model.IsActiveBlink,
            isActive =>
            {
                // When the flag goes off during a blink, the root stays active so that the blink
                // can run to its end; the effect then hides its own picture.
                BlinkPanelRoot.IsActive = isActive || BlinkPanel.IsBlinking;
                // SetSettings also writes this flag, from the settings' own Loop, so the later of
                // the two decides. It is set before Blink, which may return early and leave a
                // running blink to go on; that one then repeats as well.
                BlinkPanel.Loop = isActive;
                if (isActive)
                    BlinkPanel.Blink();
                else
                    BlinkPanel.End();
            }
        );
        Follow(model.IsActiveParticle, isActive => ParticlePanelRoot.IsActive = isActive);
        Follow(
            model.BlinkScreenEffectSettings,
            settings =>
            {
                if (settings is not null)
                    BlinkPanel.SetSettings(settings);
            }
        );
        Follow(
            model.VignetteMaterial,
            settings =>
            {
                if (settings is not null)
                {
                    MaterialImage.Material = settings.Material;
                    MaterialImage.Sprite = settings.BackImage;
                    MaterialImage.Color = settings.BackImageColor;
                }
            }
        );
        Follow(model.ParticleSettings, ShowParticles);
    }

    private void ShowParticles(CharacterVignetteParticleSettings? settings)
    {
        // Hiding the particles is the work of IsActiveParticle, not of null settings.
        if (settings is null)
            return;
        // Must come before the new panel is activated: if the same settings arrive again, both are
        // the same object, which goes off here and on again below.
        _currentParticleTransform?.IsActive = false;
        // The first use of some settings copies their prefab under the particle root; later uses
        // find that copy.
        if (!_particleSystemContainersMap.TryGetValue(settings, out var panel))
            _particleSystemContainersMap[settings] = panel = settings.ParticlesPanelPrefab.Copy(ParticlePanelRoot.Transform);
        _currentParticleTransform = panel;
        panel.IsActive = true;
    }
}
