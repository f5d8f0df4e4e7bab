namespace Korrin.Visuals;

/// Plays effects at its object's place, and ends them on request or when the object goes.
public sealed class EffectInvoker : SceneComponent
{
    private readonly HashSet<AbstractPoolableElement> _effects = [];
    private EffectsPoolsManger? _effectsPoolsManger;

    public void Construct(EffectsPoolsManger effectsPoolsManger)
    {
        _effectsPoolsManger = effectsPoolsManger;
        effectsPoolsManger.OnElementReturned += HandleElementReturned;
    }

    public void PlayEffect(EffectPreset? preset)
    {
        if (preset is null)
            return;
        var effect = _effectsPoolsManger?.RetrieveElement<EffectPoolableElement, (EffectPreset, Transform)>(
            preset.EffectId,
            (preset, Transform),
            static (effect, with) =>
            {
                var (preset, here) = with;
                var at = effect.Transform;
                var isAttached = preset.AttachToBoneRotation || preset.AttachToBoneTranslation;
                effect.Lifetime = preset.Lifetime;
                at.AttachTo(isAttached ? here : null);
                if (preset.SetScale)
                    at.LocalScale = preset.Scale;
                at.Position = here.Position + (preset.AttachToBoneTranslation ? here.Rotation * preset.Offset : preset.Offset);
                at.Rotation = here.Rotation;
                at.Turn(preset.Rotation);
            }
        );
        if (effect is not null)
            _effects.Add(effect);
    }

    /// Ends all effects. To be called last: afterwards this object no longer notices when an effect ends by itself.
    public void ReturnEffect()
    {
        _effectsPoolsManger?.OnElementReturned -= HandleElementReturned;
        foreach (var effect in _effects)
            effect.ReturnElement();
        _effects.Clear();
    }

    protected override void OnGone() => ReturnEffect();

    private void HandleElementReturned(AbstractPoolableElement element) => _effects.Remove(element);
}
