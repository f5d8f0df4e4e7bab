/*
 * Switches a set of effects as one. The first time Enabled becomes true, the effects are created
 * through the unit's animator and attached to their roots on the skin; later changes only switch
 * their objects on or off. ReturnEffectsToPool hands them back and forgets them.
 */
namespace Korrin.Units.Animation;

/// The effects of one set, taken from their pools when first shown.
public sealed class AdditionalEffectsContainer(AdditionalEffectsSettingsContainer settingsContainer, IUnitAnimator unitAnimator)
{
    private readonly List<EffectPoolableElement> _effects = [];
    private bool _initialized;

    public string AdditionalEffectId => settingsContainer.AdditionalEffectId;

    public bool Enabled
    {
        get;
        set
        {
            // Enabled starts as false, so switching off a set that was never on creates nothing.
            if (field == value)
                return;
            field = value;
            if (value)
                InitializeEffects();
            foreach (var effect in _effects)
                if (effect.IsAlive)
                    effect.SceneObject.IsActive = value;
        }
    }

    public void ReturnEffectsToPool()
    {
        foreach (var effect in _effects)
            effect.ReturnElement();
        _effects.Clear();
    }

    private void InitializeEffects()
    {
        if (_initialized)
            return;
        // Creation runs once for each container, and a preset that gave no effect isn't tried
        // again.
        _initialized = true;
        foreach (var (preset, root) in settingsContainer.AdditionalEffectPresets)
        {
            if (unitAnimator.Effects.CreateEffect(preset) is not { } effect)
                continue;
            effect.Transform.AttachTo(root, Place.Origin);
            _effects.Add(effect);
        }
    }
}
