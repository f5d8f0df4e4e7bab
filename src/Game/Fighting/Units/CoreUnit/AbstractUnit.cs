/*
 * Joins the parts of one unit behind IUnit and turns its attributes into what it may do. Construct
 * comes first, since the rest reads the services it stores. Parts are looked up among the children
 * on first use and then kept. Changes of the attributes lead to RecalculateConditions, which
 * renews CanMove and the stored half of CanUseSkill. HearReactions and ForgetReactions tie the
 * combat manager's reactions to the present animator, and are called in pairs when the skin
 * changes or the unit is enabled or disabled.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit;

/// The root of a unit. It finds the unit's parts and applies the effects of its attributes.
public abstract class AbstractUnit : SceneComponent, IUnit
{
    private IUnitAnimatorFactory _unitAnimatorFactory = null!;
    private ISignalObserver _signalObserver = null!;
    private AbstractUniversalMovement? _movement;
    private AbstractUnitInput? _input;
    private ICombatManager? _combat;
    private IWeaponsManager? _weapons;
    private UnitStatsStorage? _statsStorage;
    private UnitBody? _body;
    private ObstaclesDetector? _detector;
    private UnitEquipment? _equipment;
    private HealthSystem? _health;
    private SoundSystem? _sounds;
    private IDeathHandler? _deathHandler;
    /// <summary>
    /// The manager whose event the animator is subscribed to, or null. Keeping it lets
    /// ForgetReactions unsubscribe from that same object.
    /// </summary>
    private IUnitReactionManager? _heardReactions;
    /// <summary>
    /// The last result of CanRunSkill; false until RecalculateConditions first runs.
    /// </summary>
    private bool _canUseSkill;
    private bool _isExist = true;

    /// <summary>
    /// Raised by each assignment to IsActive, even of the same value, whereas OnSetActive follows
    /// the component being enabled or disabled.
    /// </summary>
    public event Action<bool>? OnSetActiveState;
    public event Action<IUnit, bool>? OnSetActive;

    public UnitTeam Team { get; set; }

    public IUnitEventBus Events { get; private set; } = null!;
    public IUnitSettings Settings { get; private set; } = null!;
    public IUnitState State { get; private set; } = null!;
    public IUnitAnimator Animator { get; private set; } = null!;

    /// <summary>
    /// If a part is missing, ??= keeps nothing, so the next access searches the children again.
    /// </summary>
    public IUnitBody Body => _body ??= Part<UnitBody>();
    public Stride Stride => field ??= new(Transform);
    public IObstaclesDetector Detector => _detector ??= Part<ObstaclesDetector>();
    public ICombatManager CombatManager => _combat ??= Part<ICombatManager>();
    public IUnitMovement Movement => _movement ??= Part<AbstractUniversalMovement>();
    public IUnitStats Stats => _statsStorage ??= Part<UnitStatsStorage>();
    public IWeaponsManager Weapons => _weapons ??= Part<IWeaponsManager>();
    public HealthSystem Health => _health ??= Part<HealthSystem>();
    public IUnitInput Input => _input ??= Part<AbstractUnitInput>();
    public IUnitEquipment? Equipment => _equipment ??= Part<UnitEquipment>();
    public ISoundSystem? Sounds => _sounds ??= Part<SoundSystem>();
    public EnemyController? EnemyController => field ??= Part<EnemyController>();
    public MagicJumpController? MagicJumpController => field ??= Part<MagicJumpController>();
    public RagdollController? RagdollController { get; private set; }
    public IAdditionalUnitSpawner? AdditionalUnitSpawner { get; private set; }

    /// <summary>
    /// The team at the first access decides the kind of handler. The handler is then kept, so a
    /// later SetTeam does not exchange it.
    /// </summary>
    public IDeathHandler DeathHandler =>
        _deathHandler ??=
            Team == UnitTeam.Player ? new PlayerDeathHandler(this, _signalObserver) : new EnemyDeathHandler(this, _signalObserver);

    public SoundKey? DeathSound { get; private set; }
    public EffectPreset? DeathEffect { get; private set; }
    public float DeathDelay { get; private set; }

    public bool CanMove { get; private set; } = true;
    /// <summary>
    /// The reaction is checked on each read and not in RecalculateConditions, so its start or end
    /// counts at once.
    /// </summary>
    public bool CanUseSkill => _canUseSkill && CombatManager?.ReactionManager is not { HasActive: true };
    public bool IsExist => _isExist && this.IsAlive;
    public bool IsStatic { get; private set; }
    public Skin? Skin { get; private set; }

    [JsonIgnore]
    public bool IsActive
    {
        get;
        set
        {
            field = value;
            // Listeners run before the skills are initialized or interrupted, but already read the
            // new value.
            OnSetActiveState?.Invoke(value);
            if (value && CombatManager?.SkillTaskManager is { } skills)
            {
                skills.Initialize();
                RecalculateConditions();
            }
            else
                CombatManager?.InterruptAll();
        }
    }

    public void Construct(
        IUnitEventBus eventBus,
        IUnitSettings settings,
        IUnitState state,
        IUnitAnimatorFactory unitAnimatorFactory,
        ISignalObserver signalObserver
    )
    {
        Events = eventBus;
        Settings = settings;
        State = state;
        _unitAnimatorFactory = unitAnimatorFactory;
        _signalObserver = signalObserver;
        // Nothing is calculated here: until the first RecalculateConditions, CanMove stays true
        // and CanUseSkill false.
        State.Attributes.OnAttributesChanged += RecalculateConditions;
    }

    public void SetTeam(UnitTeam team) => Team = team;

    public void Initialize(UnitPreset preset, IAdditionalUnitSpawner? additionalUnitSpawner)
    {
        // SkinSize is added to the normal scale: 0 leaves the size as it is, 0.2 on an axis gives
        // 1.2.
        Transform.LocalScale = Vector3.One + preset.SkinSize;
        AdditionalUnitSpawner = additionalUnitSpawner;
        Movement.SetSettings(preset.Movement);
        CombatManager.Initialize();
        foreach (var weapon in preset.Weapons ?? [])
            Weapons.EquipWeapon(weapon);

        DeathSound = preset.DeathSound;
        DeathEffect = preset.DeathEffect;
        DeathDelay = preset.DeathDelay;
        // Depends on Team, so SetTeam must come before Initialize.
        if (Team == UnitTeam.Enemy)
            State.Attributes.TryApply(UnitAttributesUtility.IsBot);
    }

    public void SetSkin(Skin? presetSkin, CharacterSkinId? characterSkinId)
    {
        Skin = presetSkin;
        if (Animator is { IsExist: true })
        {
            // Must precede the new animator, because unsubscribing uses the handler of whatever
            // Animator holds at that moment.
            ForgetReactions();
            Animator.SkinTransform?.SceneObject.Destroy();
        }
        var carrier = Find<SkinCarrier>(In.AllChildren)?.Transform ?? Transform;
        Animator = _unitAnimatorFactory.CreateUnitAnimator(presetSkin, carrier, characterSkinId);
        // Searched after the animator is made, so that a ragdoll created along with the skin can
        // be found.
        RagdollController = Find<RagdollController>(In.AllChildren);
        HearReactions();
    }

    public void TakeHit(DamageObject damageObject) => CombatManager.TakeHit(damageObject);

    public bool TryGetWinAnimation(ref AnimatorTriggerInfo? triggerInfo)
    {
        var animations = Stats.Preset.WinAnimations;
        // An empty list gives null and false, and overwrites what the caller passed in.
        triggerInfo = animations.Count == 0 ? null : animations[RandomServiceProvider.GetDefault().Range(0, animations.Count)];
        return triggerInfo is not null;
    }

    public DebugInfo GetInfo() => DebugInfo.Of(this);

    /// Called by animations that release the unit.
    public void ResetLayer() => this.RestoreLayer();

    /// Called by animations during which other units can pass through this one.
    public void EnableSkillLayer() => this.UseSkillLayer();

    protected override void OnCreated()
    {
        CombatManager?.SkillTaskManager?.Initialize();
        // Read once: StaticUnit applied later does not change IsStatic.
        IsStatic = State.Attributes.Has(UnitAttributesUtility.StaticUnit);
    }

    protected override void OnEnabled()
    {
        _isExist = true;
        OnSetActive?.Invoke(this, true);
        // Does nothing while there is no animator; SetSkin subscribes the one it makes.
        HearReactions();
    }

    protected override void OnStarted()
    {
        // Equipment is attached to bones, which exist only from now on.
        foreach (var item in Stats.Preset?.Equipment ?? [])
            if (!string.IsNullOrEmpty(item))
                Equipment?.TryEquipInSlot(item);
        if (IsStatic && MagicJumpController is { } jumps)
            jumps.IsOn = false;
    }

    protected override void OnDisabled()
    {
        OnSetActive?.Invoke(this, false);
        ForgetReactions();
    }

    protected override void OnGone()
    {
        _isExist = false;
        ForgetReactions();
        Animator?.Clear();
    }

    // Finds a part of the unit. Null for a missing part; code that needs a part relies on the unit's template.
    private T Part<T>()
        where T : class => Find<T>(In.AllChildren)!;

    /// <summary>
    /// Evaluates the conditions once and stores the results for later reads. Only a player's unit
    /// touches the decor collisions: with InAir, Falling or FloatInAir it passes through decor, and
    /// once all three are gone it collides again.
    /// </summary>
    private void RecalculateConditions()
    {
        CanMove = Settings.CanMove.IsPassed(this);
        _canUseSkill = Settings.CanRunSkill.IsPassed(this);
        if (Team == UnitTeam.Player)
            LetMeetDecor(!State.Attributes.HasAny(UnitAttributesUtility.AirAttributes));
    }

    /// Sets whether the player collides with lamps and benches, or passes through them in the air. It applies to all objects on the
    /// player's layer.
    private static void LetMeetDecor(bool meet)
    {
        // This is reached at every recalculation for the player, so the physics setting is written
        // only when it differs.
        if (Physics.CanMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer) != meet)
            Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, meet);
    }

    private void HearReactions()
    {
        // The first check prevents a double subscription, which would make the animator handle
        // each switch twice.
        if (_heardReactions is not null || Animator is null || CombatManager?.ReactionManager is not { } reactions)
            return;
        _heardReactions = reactions;
        reactions.ReactionSwitchState += Animator.UnitReactionStateChanged;
    }

    private void ForgetReactions()
    {
        // With no manager stored, the right side is not evaluated, so Animator may still be null
        // here.
        _heardReactions?.ReactionSwitchState -= Animator.UnitReactionStateChanged;
        _heardReactions = null;
    }
}
