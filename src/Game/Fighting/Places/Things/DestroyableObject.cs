using Newtonsoft.Json;

namespace Korrin.World;

/// An object that breaks when it is hit, and may be restored. Blows only find colliders on the layer DestroyableObject.
public sealed class DestroyableObject : SceneComponent
{
    private readonly CoroutineContainer _restoring = new();
    private Place _home;

    /// Seconds until the object is restored; 0 or less: never.
    public float RestoreDelay { get; init; } = -1;

    /// Whether the restored object keeps its physics body, so that it can still be thrown about.
    public bool KeepRigidbodyOnRestore { get; init; }
    public EffectPreset? DestroyEffectPreset { get; init; }
    public EffectInvoker? EffectInvoker { get; init; }
    public DesignerActions PrepareEvent { get; init; } = new();
    public DesignerActions DestroyEvent { get; init; } = new();

    /// Null: every hit breaks the object.
    public IDamageAttributeCondition? DamageAttributeCondition { get; init; }
    public bool HideOnDestroy { get; init; } = true;
    public IReadOnlyList<SkillModel> DestroyedBySkills { get; init; } = [];

    [JsonIgnore]
    public bool IsDestroyed { get; private set; }

    public void Destroy(DamageObject damage)
    {
        if (DamageAttributeCondition?.IsPassed(damage.Attributes()) != false)
            Break();
    }

    public bool TryDestroy(SkillModel skillModel)
    {
        if (!DestroyedBySkills.Any(skill => skill.Key == skillModel.Key))
            return false;
        Break();
        return true;
    }

    public void Break()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        EffectInvoker?.PlayEffect(DestroyEffectPreset);
        DestroyEvent.Run();
        if (HideOnDestroy)
            SceneObject.IsActive = false;
        if (RestoreDelay > 0)
            _restoring.Start(CoroutineExtention.WaitAndStart(RestoreDelay, Restore));
    }

    public void Restore()
    {
        if (!this.IsAlive)
            return;
        if (!KeepRigidbodyOnRestore)
            Find<RigidBody>()?.Detach();
        IsDestroyed = false;
        Transform.Place = _home;
        if (SceneObject.IsActive)
            PrepareEvent.Run();
        else
            SceneObject.IsActive = true;
    }

    protected override void OnEnabled()
    {
        _restoring.Stop();
        SceneObject.Tag = "Destroyable";
        IsDestroyed = false;
        PrepareEvent.Run();
    }

    protected override void OnStarted() => _home = Transform.Place;

    protected override void OnGone() => _restoring.Stop();
}
