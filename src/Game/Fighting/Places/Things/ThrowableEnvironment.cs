using Newtonsoft.Json;

namespace Korrin.World;

/// A barrel or a crate: heroes throw it, and it breaks on whom it hits.
public sealed class ThrowableEnvironment : SceneComponent
{
    private EffectsPoolsManger? _effectsPoolsManger;
    private EffectPoolableElement? _effect;

    /// Raised on every collision.
    public event Action<SceneObject>? CollisionInvoked;

    public required RigidBody RigidBody { get; init; }
    public required Collider Collider { get; init; }

    /// Hidden once the object is broken.
    public IReadOnlyList<SceneObject> Visuals { get; init; } = [];
    public EffectId DestroyEffectId { get; init; } = new("FX_Barrel_Explosion");

    /// The place of the destroy effect; null: this object.
    public Transform? DestroyEffectContainer { get; init; }

    [JsonIgnore]
    public bool IsDestroyed { get; private set; }

    public void Construct(EffectsPoolsManger effectsPoolsManger) => _effectsPoolsManger = effectsPoolsManger;

    /// Later calls do nothing.
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        Collider.IsOn = false;
        Find<InteractiveTarget>()?.IsOn = false;
        foreach (var visual in Visuals)
            visual.IsActive = false;
        _effect = _effectsPoolsManger?.RetrieveElement<EffectPoolableElement, Vector3>(
            DestroyEffectId,
            (DestroyEffectContainer ?? Transform).Position,
            static (effect, position) => effect.Transform.Position = position
        );
    }

    protected override void OnCreated() => Collider.Touched += contact => CollisionInvoked?.Invoke(contact.Other.SceneObject);

    protected override void OnGone() => _effect?.ReturnElement();
}
