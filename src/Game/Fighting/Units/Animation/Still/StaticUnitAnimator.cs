namespace Korrin.Units.Animation;

/// The animator of a static object that can be hit, such as a chest or a hydrant. It implements the whole interface of units, but does
/// little more than break.
public sealed class StaticUnitAnimator : SceneComponent, IUnitAnimator
{
    private static readonly NameId DeathId = UnitAnimatorUtility.DeathTrigger;

    /// Never raised, because static objects have no animation events.
    public event Action<string>? AnimationEvent
    {
        add { }
        remove { }
    }

    public Renderer? MeshRenderer { get; init; }
    public Animator? Animator { get; init; }
    public IReadOnlyDictionary<HumanBone, Transform> BonesMap { get; init; } = new Dictionary<HumanBone, Transform>();
    public EffectPreset? DeathEffect { get; init; }

    /// Hidden when the object is broken.
    public IReadOnlyList<SceneObject> DisableOnDeath { get; init; } = [];

    public IUnitAnimatorDriver Driver => field ??= new StaticUnitAnimatorDriver(this);
    public IUnitAnimatorVisuals Visuals => Look;
    public IUnitAnimatorEffects Effects => field ??= new StaticUnitAnimatorEffects(this);
    public IUnitBoneProvider Bones => field ??= new StaticUnitBoneProvider(this);
    public IUnitAnimatorIdle? Idle => null;
    public IUnitAnimatorCamera Camera { get; } = new StaticUnitAnimatorCamera();
    public IUnitAnimatorState State { get; } = new StaticUnitAnimatorState();
    public IAdditionalEffectsSystem? AdditionalEffectsSystem => null;

    public bool IsExist => this.IsAlive;
    public Transform? SkinTransform => Transform;
    public Vector3 FootPosition => Vector3.Zero;
    public Renderer[] ActiveRenderers { get; private set; } = [];
    public CharacterSkinId? CharacterSkinId => null;

    private StaticUnitAnimatorVisuals Look => field ??= new(this);
    internal EffectsPoolsManger? EffectsPoolsManger { get; private set; }
    internal IUnit? Unit { get; private set; }

    public void Construct(EffectsPoolsManger effectsPoolsManger) => EffectsPoolsManger = effectsPoolsManger;

    /// Turns the object upright again.
    public void HandleAction() => Transform.Rotation = Quaternion.Identity;

    public void Death(bool isDead, int lastHitDeathId)
    {
        Animator?.Fire(DeathId);
        Effects.CreateAndPlayEffect(DeathEffect);
        foreach (var part in DisableOnDeath)
            part.IsActive = false;
        Look.IsInvisible = true;
    }

    public void SetStyles(UnitAnimationsStyle style, bool startTrigger) { }

    public void SetWeaponType(WeaponEquipType hands, bool startTriggers) { }

    public float SetTrigger(string trigger, int index) => 0;

    public float SetTrigger(AnimatorTriggerInfo? triggerInfo) => 0;

    public float TakeHit(int dataHitIndex) => 0;

    public void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status) { }

    public void InterruptToIdle() { }

    public void SelectSkin(int skinSettingsSkinIndex, bool hasSkinnedVfx, CharacterSkinId? characterSkinId) { }

    public void AnimatorEvent(string action) { }

    public void Clear() { }

    protected override void OnCreated()
    {
        ActiveRenderers = MeshRenderer is { } mesh ? [mesh] : [];
        Unit = Find<IUnit>(In.Parents);
        if (Find<Visuals.Figure>() is { } figure)
            figure.Shown += ShowFigure;
    }

    /// Shows the object unless it is already broken. Objects created by code appear a moment later.
    private void ShowFigure()
    {
        ActiveRenderers = [.. FindAll<Renderer>(In.Children)];
        foreach (var renderer in ActiveRenderers)
            renderer.IsNeeded = Unit?.EnemyController is not null; // an enemy that hides the hero is drawn as dots instead of vanishing
        if (Look.Invisible.CurrentValue)
            Look.ApplyVisibility(ActiveRenderers, false);
    }
}
