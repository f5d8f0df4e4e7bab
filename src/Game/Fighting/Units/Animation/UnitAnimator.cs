/*
 * Plays a unit's animations for the game: it picks styles, fires triggers and returns how long the
 * chosen animation lasts. Numbers and triggers go through Driver, whose Preset supplies durations
 * and default variants, while idles, effects, bones and camera are left to sibling components that
 * are looked up on first use. OnCreated finds the unit among the parents, so the skin must already
 * hang below it by then. Relaxed and battle styles are stored separately, and CurrentStyle picks
 * between them by the unit's battle state.
 */
using static Korrin.Units.Animation.AnimatorEventsConfig;
using static Korrin.Units.Animation.UnitAnimatorUtility;

namespace Korrin.Units.Animation;

/// The animator of a unit that walks and fights. It sits on the skin's root, beside its parts and the engine's animator.
public sealed partial class UnitAnimator : SceneComponent, IUnitAnimator
{
    private const float FootHeight = 0.13f; // metres above the ground

    private UnitAnimationsStyle? _relaxStyle;
    private UnitAnimationsStyle? _battleStyle;
    private UnitAnimatorState? _state;
    private Func<float>? _startSpecialIdle;
    private Action? _resetToIdleStyle;
    /// <summary>
    /// Remembers a search without result, so that a null isn't looked for again at the next access.
    /// </summary>
    private bool _hasLookedForEffects;

    public event Action<string>? AnimationEvent;

    /// Parts of the skin that animations switch on and off.
    public IReadOnlyList<IAnimatorChildsSettings> BoneSettings { get; init; } = [];

    public IUnitAnimatorDriver Driver => field ??= Get<UnitAnimatorDriverComponent>();
    public IUnitAnimatorVisuals Visuals => field ??= Get<UnitAnimatorVisualsComponent>();
    public IUnitAnimatorEffects Effects => field ??= Get<UnitAnimatorEffectsComponent>();
    public IUnitBoneProvider Bones => field ??= Get<UnitBoneProviderComponent>();
    public IUnitAnimatorIdle Idle => field ??= Get<UnitAnimatorIdleComponent>();
    public IUnitAnimatorCamera Camera => field ??= GetOrAdd<UnitAnimatorCameraComponent>();
    public IUnitAnimatorState State => _state ??= new(Driver);

    public IAdditionalEffectsSystem? AdditionalEffectsSystem
    {
        get
        {
            if (!_hasLookedForEffects)
                field = Find<AdditionalEffectsSystem>();
            _hasLookedForEffects = true;
            return field;
        }
    }

    public bool IsExist => this.IsAlive;
    public Transform? SkinTransform => IsExist ? Transform : null;
    /// <summary>
    /// The height grows with the skin: at a vertical scale of 2 the point lies 0.26 metres above
    /// the root.
    /// </summary>
    public Vector3 FootPosition => Transform.Position + Vector3.Up * (FootHeight * Transform.LocalScale.Y);
    public Renderer[] ActiveRenderers { get; private set; } = [];
    public CharacterSkinId? CharacterSkinId { get; private set; }

    /// The unit with this skin; null for skins that are only displayed.
    private IUnit? Unit { get; set; }

    /// <summary>
    /// The relaxed style needs a unit out of battle and a stored relax style. Otherwise, also for a
    /// skin without a unit, the battle style is used, which may still be null.
    /// </summary>
    private UnitAnimationsStyle? CurrentStyle =>
        Unit is { State.InBattle.CurrentValue: false } && _relaxStyle is not null ? _relaxStyle : _battleStyle;

    public void HandleAction() => Idle.HandleAction(_resetToIdleStyle);

    public void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status) => HandleAction();

    public void SelectSkin(int skinSettingsSkinIndex, bool hasSkinnedVfx, CharacterSkinId? characterSkinId)
    {
        CharacterSkinId = characterSkinId;
        Effects.SetSkinContext(hasSkinnedVfx, characterSkinId);
        Visuals.SelectSkin(skinSettingsSkinIndex);
    }

    public void SetStyles(UnitAnimationsStyle style, bool startTrigger)
    {
        switch (style.StyleType)
        {
            case UnitAnimationStyleType.Relax:
                _relaxStyle = style;
                break;
            case UnitAnimationStyleType.Battle:
                _battleStyle = style;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(style), style.StyleType, "A style is for ease or for battle.");
        }
        // An inactive skin just keeps the style; AttributesChanged applies it when OnEnabled runs.
        // The trigger isn't made up for later.
        if (!SceneObject.IsActiveInScene)
            return;
        // Applies CurrentStyle, which isn't necessarily the style just passed: a relax style set
        // during battle has no effect yet.
        RefreshStyle();
        if (startTrigger)
            Driver.SetTrigger(IdleStyleTrigger);
        Driver.Animator?.Refresh();
    }

    public void SetWeaponType(WeaponEquipType hands, bool startTriggers)
    {
        // The number goes in first, so that it is in place when the trigger fires.
        Driver.SetInt(SetWeaponIndexParameterHash, GetWeaponIndex(hands));
        if (startTriggers)
            Driver.SetTrigger(SetWeaponTriggerHash);
    }

    public float SetTrigger(AnimatorTriggerInfo? triggerInfo) =>
        triggerInfo is null ? 0 : SetTrigger(triggerInfo.ParameterName, triggerInfo.ParameterValue);

    public float SetTrigger(string trigger, int index)
    {
        NameId name = trigger;
        // Drops an earlier request that is still pending. Without a preset it stays dropped, and
        // nothing new is fired.
        Driver.ResetTrigger(name);
        if (Driver.Preset is not { } preset)
        {
            Log.Error($"No table says how long {trigger} {index} lasts.", this);
            return 0;
        }
        var variant = UnitAnimatorPreset.GetValidIndex(preset, trigger, index);
        // The number's parameter is the trigger's name plus Id, as with IdleStyle and IdleStyleId.
        // The duration belongs to variant, which may differ from index when the preset lacks that
        // number.
        Driver.SetInt(name.With("Id"), variant);
        Driver.SetTrigger(name);
        return preset.GetDuration(trigger, variant);
    }

    public float TakeHit(int dataHitIndex)
    {
        if (Driver.Preset is not { } preset)
            return 0;
        // For a negative index a random reaction is drawn: from the unit's own list if it has
        // entries, else from the preset's, and 0 if that is empty too.
        if (dataHitIndex < 0)
            dataHitIndex = AnyOf(Unit?.Stats.Preset?.DefaultHitReactionIndexes is { Count: > 0 } own ? own : preset.DefaultHits);
        Driver.SetInt(HitIndexParameterHash, dataHitIndex);
        Driver.SetTrigger(HitTriggerHash);
        return preset.GetDuration(HitTrigger, dataHitIndex);
    }

    public void Death(bool isDead, int lastHitDeathId)
    {
        if (isDead)
            Driver.SetTrigger(DeathTrigger2);
        var deaths = Driver.Preset?.DefaultDeaths ?? [];
        // The last check makes Preset! and the clamp in LyingDeath valid. Deaths are chosen in
        // this order: lying, then the last hit's number if it is 0 or more, then a random default.
        // With isDead false a default is set too, but the flag is cleared and no trigger fires.
        var isLying = isDead && Unit?.HasAttribute(UnitAttributesUtility.Laying) == true && Driver.Preset is { LyingDeaths.Count: > 0 };
        Driver.SetInt(
            DeathIndexParameterHash,
            isLying ? LyingDeath(Driver.Preset!.LyingDeaths)
                : isDead && lastHitDeathId >= 0 ? lastHitDeathId
                : AnyOf(deaths)
        );
        Driver.SetBool(DeathParameterHash, isDead);
    }

    public void InterruptToIdle()
    {
        // A dead unit must not be pulled out of its death animation; skins without a unit can be
        // interrupted.
        if (Unit is not { State.IsDead: true })
            Driver.SetTrigger(InterruptTriggerHash);
    }

    public void Clear() { }

    protected override void OnCreated()
    {
        _resetToIdleStyle = ResetToIdleStyle;
        _startSpecialIdle = StartSpecialIdle;
        Unit = Find<IUnit>(In.Parents);
        SceneObject.Layer = UnitUtils.PlayerLayer;
        if (Driver.Animator is { } animator)
            animator.Cued += Hear;
        if (Find<Visuals.Figure>() is { } figure)
            figure.Shown += FindActiveRenderers;
        ((UnitAnimatorCameraComponent)Camera).Initialize(
            () => Unit is { State.InBattle.CurrentValue: true },
            () => Unit is not null && Unit.Team != UnitTeam.Neutral
        );
    }

    private void ResetToIdleStyle()
    {
        // Undoes StartSpecialIdle, which writes the special number into the same parameter.
        if (CurrentStyle is { } style)
            Driver.SetInt(IdleStyleIndexParameterHash, style.Idle);
    }

    /// <summary>
    /// The returned length is how long the idle component waits before it goes back; it is 0
    /// without a style.
    /// </summary>
    private float StartSpecialIdle() => CurrentStyle is { } style ? SetTrigger(IdleStyleTrigger, style.TakeSpecialIdle()) : 0;

    private void RefreshStyle()
    {
        if (CurrentStyle is not { } style)
            return;
        Driver.SetInt(IdleStyleIndexParameterHash, style.Idle);
        Driver.SetInt(MoveStyleTriggerParameterHash, style.MoveStyle);
    }

    /// <summary>
    /// Keeps the knock-down number inside the list: with three deaths, 5 gives the last and -1 the
    /// first.
    /// </summary>
    private int LyingDeath(IReadOnlyList<int> deaths) =>
        deaths[Math.Clamp(Unit!.Stats.LastHit.KnockDownAnimationIndex, 0, deaths.Count - 1)];

    private static int AnyOf(IReadOnlyList<int> numbers) =>
        numbers.Count == 0 ? 0 : numbers[RandomServiceProvider.GetDefault().Range(0, numbers.Count)];
}
