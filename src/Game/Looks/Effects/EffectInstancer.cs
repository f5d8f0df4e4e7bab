namespace Korrin.Visuals;

/// Shows one effect for as long as its object exists.
public sealed class EffectInstancer : SceneComponent
{
    private EffectsPoolsManger? _effectsPoolsManger;
    private EffectPoolableElement? _effect;

    public required EffectId EffectId { get; init; }

    public void Construct(EffectsPoolsManger effectsPoolsManger) => _effectsPoolsManger = effectsPoolsManger;

    protected override void OnCreated()
    {
        if (_effectsPoolsManger is not { } pools)
            return;
        _effect = pools.RetrieveElement<EffectPoolableElement>(EffectId);
        if (_effect is null)
        {
            Log.Error($"There is no effect '{EffectId}'.", this);
            return;
        }
        _effect.Transform.AttachTo(Transform, Place.Origin);
        _effect.Transform.LocalScale = Vector3.One;
    }

    protected override void OnGone() => _effect?.ReturnElement();
}
