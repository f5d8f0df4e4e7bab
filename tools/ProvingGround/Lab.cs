/*
 * Sets up a container of services in which units can live without the rest of the game, then
 * builds units in it and feeds them input. The constructor binds real services for movement, webs
 * and combat, and inert proxies for much of the rest, then starts the container. After that, the
 * Spawn and Make methods meet in one private Make, which gives each unit a child container and
 * assembles its combat parts. Drive, Press and Release act on the shared LabInput. The lab binds
 * itself too, so services that ask for a unit factory or animator factory come back to it.
 */
using System.Linq.Expressions;
using System.Reflection;
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.ProvingGround;

/// Makes units, provides what they need from the rest of the game, and acts as the player.
public sealed class Lab : IUnitFactory, IUnitAnimatorFactory, IDevelopmentSettings, ISkillEnergyCheatOptions
{
    /// <summary>
    /// Loaded by a field initialiser, so before the constructor's body runs. The movement factory
    /// and the units' containers share this one object.
    /// </summary>
    private readonly UnitSettings _settings = Assets.Load<UnitSettings>("Settings/Units");
    private readonly UnitsMovementManager _manager;
    /// <summary>
    /// The next number for SetSettings. Companions and enemies from the Spawn methods draw on the
    /// same count, starting at 0, so no two of them get the same number from one lab.
    /// </summary>
    private int _made;
    private readonly AbstractMovementStateMachineFactory _machines;

    /// <summary>
    /// The order matters: assets first, then the objects made by hand, then the bindings, then
    /// Start, and only then Initialize and Teach.
    /// </summary>
    public Lab()
    {
        MadeAssets.AddTo(Assets);
        var features = Inert<IGameFeaturesConfiguration>.Make();
        // Input appears twice because the one object fills two parameters. These inert services
        // are separate instances from those bound below, which makes no difference, since Inert
        // keeps no state.
        _machines = new(
            _settings.MovementStateMachineConfig,
            Camera,
            Input,
            Input,
            features,
            Inert<ISpeedWindService>.Make(),
            Inert<IEquipmentService>.Make(),
            Inert<IMountFactory>.Make()
        );
        // Hands out the lab while its constructor is still running. Properties with initialisers,
        // such as Camera and Input, are already set by then.
        _manager = new(this);

        var services = Scenes.Services;
        // Binds these objects under the interfaces they implement, so that one lab answers for its
        // four. The cast gives the collection expression a type to build.
        foreach (
            object service in (object[])
                [Assets.Load<LayersConfig>("Settings/UnitLayers"), this, Input, Camera, _machines, _manager, features]
        )
            services.Bind(service).UnderInterfaces();
        // The interface is named explicitly, since the proxy's own class is generated at run time.
        // An inert service returns a default for value types, a completed task for Task, and null
        // for other results, strings and lists included. Replace it with a real one as soon as a
        // unit reads more than that from it.
        services.Bind(Inert<IEquipmentService>.Make()).Under<IEquipmentService>();
        services.Bind(Inert<IEquipmentConfiguration>.Make()).Under<IEquipmentConfiguration>();
        services.Bind(Inert<IHeroTeamConfiguration>.Make()).Under<IHeroTeamConfiguration>();
        services.Bind(Inert<IEnableUIService>.Make()).Under<IEnableUIService>();
        services.Bind(Inert<IAssetDatabase>.Make()).Under<IAssetDatabase>();
        services.Bind<GameObjectFactory>();
        services.Bind(Inert<IContentService>.Make()).Under<IContentService>();
        services.Bind(Inert<IPetCollectionService>.Make()).Under<IPetCollectionService>();
        services.Bind(Inert<ICharacterSkillService>.Make()).Under<ICharacterSkillService>();
        services.Bind(Inert<IGadgetSkillService>.Make()).Under<IGadgetSkillService>();
        services.Bind(Inert<ILootBoxService>.Make()).Under<ILootBoxService>();
        services.Bind(Assets.Load<HeroSenseDetectorConfig>("Settings/HeroSense"));
        services.Bind(Assets.Load<HeroSenseObjectsSetConfig>("Settings/HeroSenseObjects"));
        services.Bind(Inert<IDistrictIdProvider>.Make()).Under<IDistrictIdProvider>();
        services.Bind(Inert<IViewportIndicatorsService>.Make()).Under<IViewportIndicatorsService>();
        services.Bind(Inert<IRenderPipelineRendererFeatureService>.Make()).Under<IRenderPipelineRendererFeatureService>();
        services.Bind(Inert<IWindowProvider>.Make()).Under<IWindowProvider>();
        services.Bind(Inert<IHighlightUnitEffectService>.Make()).Under<IHighlightUnitEffectService>();
        services.Bind(new LabPopups(services)).Under<IPopupProvider>();
        services.Bind<UIHintService>();
        services.Bind(new GameSignalBus(GameBus));
        services.BindThreads();
        BindWebs(services);
        services.Bind(Inert<ISoundsConfiguration>.Make()).Under<ISoundsConfiguration>();
        services.Bind(Inert<IPerformanceService>.Make()).Under<IPerformanceService>();
        services.Bind(Inert<IPerformanceDependantStorage>.Make()).Under<IPerformanceDependantStorage>();
        services.Bind(new EffectsPoolsManger(Assets.Load<EffectsDictionaryStorage>("Effects/Effects"), services));
        services.Bind<DistrictLockersStorage>().UnderInterfaces();
        BindCombat(services);
        services.Bind(GameBus);
        // Signals are declared before Start and Initialize, so that services can subscribe to them
        // in either step.
        SignalsBindingUtility.DeclareSignals(GameBus);
        services.Start();
        foreach (var service in services.All<INeedInitialize>())
            service.Initialize();
        Teach();
    }

    /// The project's own assets, whatever the working directory is.
    public static string AssetsFolder { get; } = FindAssets();

    /// <summary>
    /// Raised for each unit as the last step of the private Make, when the unit is already active.
    /// </summary>
    public event Action<IUnit>? OnSpawnUnit;
    /// <summary>
    /// Raised by SpawnPlayer only, after OnSpawnUnit for the same unit. MakeHero does not raise it.
    /// </summary>
    public event Action<IUnit>? OnSpawnPlayer;

    public LabCamera Camera { get; } = new();
    public LabInput Input { get; } = new();
    public SignalBus GameBus { get; } = new();
    public float UnitsSpeed { get; set; } = 0.25f;
    public float CameraSensitivity { get; set; } = 1;
    public bool UnlimitedSkillEnergy => false;

    /// Whether new units have a `LabAnimator`.
    public bool RecordsTriggers { get; set; }

    /// Whether new heroes have learnt everything, so that their buttons work.
    public bool TeachesFighting { get; set; }

    /// <summary>
    /// Set by SpawnPlayer only; it stays null when the hero comes from MakeHero. During OnSpawnUnit
    /// it still has its earlier value.
    /// </summary>
    public IUnit? Player { get; private set; }

    /// <summary>
    /// Uses the preset and the position only. The hero starts with the identity rotation, and the
    /// health and energy arguments have no effect.
    /// </summary>
    public IUnit SpawnPlayer(UnitPreset preset, Vector3 position, Quaternion rotation, float healthNormalized, int skillEnergy)
    {
        Player = Make("Units/Player", preset, position);
        OnSpawnPlayer?.Invoke(Player);
        return Player;
    }

    /// <summary>
    /// The rotation and the settings are applied in the set-up step, before the companion becomes
    /// active. A BehaviourConfig of another type reaches SetSettings as null.
    /// </summary>
    public IUnit SpawnPlayerCompanion(UnitPreset preset, Vector3 position, Quaternion rotation, bool useCharacterSkin) =>
        Make(
            "Units/Companion",
            preset,
            position,
            unit =>
            {
                unit.Body.Transform.Rotation = rotation;
                unit.Body.Transform.Get<CompanionController>().SetSettings(preset.BehaviourConfig as CompanionBehaviourConfig, _made++);
            }
        );

    public IUnit SpawnNeutral(UnitPreset preset, Vector3 position, Quaternion rotation, IUnitLevelStatsProvider? statsProvider) =>
        Make("Units/Neutral", preset, position);

    /// <summary>
    /// The template must have an EnemyController. The rotation and activateSceneObject are not
    /// used: the enemy faces the default way and is active on return.
    /// </summary>
    public IUnit SpawnEnemy(
        UnitPreset preset,
        Vector3 position,
        Quaternion rotation,
        BotsBrainId? botsBrainId,
        EnemyGroupId? enemyGroupId,
        IAdditionalUnitSpawner? additionalUnitSpawner,
        bool activateSceneObject
    ) =>
        Make(
            "Units/Enemy",
            preset,
            position,
            unit => unit.EnemyController!.SetSettings(preset.BehaviourConfig as EnemyBehaviourConfig, botsBrainId, enemyGroupId, _made++),
            additionalUnitSpawner
        );

    /// Makes a hero for the player, in the same way as the game.
    public IUnit MakeHero(string id, Vector3 at) => Make("Units/Player", $"Units/Heroes/{id}", at);

    /// <summary>
    /// Unlike SpawnPlayerCompanion, this passes no settings to the CompanionController.
    /// </summary>
    public IUnit MakeCompanion(string id, Vector3 at) => Make("Units/Companion", $"Units/Heroes/{id}", at);

    /// <summary>
    /// Skips SetSettings, so the controller gets no behaviour config, brain, group or number here.
    /// Use SpawnEnemy for an enemy that needs them.
    /// </summary>
    public IUnit MakeEnemy(string id, Vector3 at) => Make("Units/Enemy", $"Units/Enemies/{id}", at);

    public MovementStateMachineFactoryType MachineOf(IUnit unit) => _settings.MovementStateMachineConfig.GetStateMachineFactoryType(unit);

    /// Pushes the stick: x to the right, y ahead, relative to the camera.
    public void Drive(IUnit unit, Vector2 stick)
    {
        // The raw stick goes to the input and PureStickDirection, the direction relative to the
        // camera to StickDirection and Move. Move's vector is scaled by the stick's length, so a
        // stick of length 0.5 passes on half of the direction. Nothing here lets go of the stick
        // afterwards; call this again with a zero stick.
        var direction = CameraUtility.ConvertToCameraDirection(stick, Camera.Forward);
        Input.Input.Value = new(stick);
        unit.State.PureStickDirection = stick;
        unit.State.StickDirection = direction;
        unit.Movement.Move(direction * stick.Length(), isRun: true);
    }

    /// Holds a skill's button. Call it in each frame while it is held.
    public void Press(LabSkillModel skill) => Input.States.GetActionState(skill.SkillFamily).Press(Input.States.HoldDelay);

    /// <summary>
    /// Ends what Press began. The button is found by SkillFamily, so skills of one family share it.
    /// </summary>
    public void Release(LabSkillModel skill) => Input.States.GetActionState(skill.SkillFamily).Release();

    /// <summary>
    /// Goes past the buttons and the skill task manager: the skill is added to the unit's active
    /// skills and used at once.
    /// </summary>
    public void Use(IUnit unit, LabSkillModel skill) => unit.CombatManager.ActiveSkills!.Add(skill).Use(ButtonState.None, []);

    /// <summary>
    /// RecordsTriggers is read here, once for each animator, so set it before making the unit. The
    /// recorder passes its calls on to the real animator, which therefore plays as usual.
    /// </summary>
    public IUnitAnimator CreateUnitAnimator(Skin? skinSettings, Transform unitRoot, CharacterSkinId? characterSkinId)
    {
        var skin = new UnitAnimatorFactory(Scenes.Services).CreateUnitAnimator(skinSettings, unitRoot, characterSkinId);
        return RecordsTriggers ? LabAnimator.Around(skin) : skin;
    }

    /// <summary>
    /// Climbs from the program's folder until one contains Korrin.slnx. Above the root
    /// GetDirectoryName returns null, which ends the search with the exception. As this runs in a
    /// static initialiser, callers see it wrapped in a TypeInitializationException.
    /// </summary>
    private static string FindAssets()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Korrin.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("There is no project around this program.");
        return Path.Combine(folder, "assets");
    }

    private IUnit Make(string template, string preset, Vector3 at) => Make(template, Assets.Load<UnitPreset>(preset), at);

    /// <summary>
    /// The path for every unit: copy the template, inject services, initialise the unit, build its
    /// combat, run the caller's set-up, and activate it last.
    /// </summary>
    private IUnit Make(
        string template,
        UnitPreset kind,
        Vector3 at,
        Action<IUnit>? setUp = null,
        IAdditionalUnitSpawner? additionalUnitSpawner = null
    )
    {
        // The copy has the identity rotation; a caller that wants another sets it in setUp.
        var body = Assets.Load<SceneObject>(template).Copy(new Place(at, Quaternion.Identity));
        body.Name = kind.Id!;
        // Each unit has its own event bus and state in a child container, so that units do not
        // overwrite each other's. What is not bound there comes from the shared services.
        var services = Scenes.Services.CreateChild();
        services.Bind(UnitEventBus.Create(GameBus)).Under<IUnitEventBus>();
        services.Bind(new UnitState(_settings, new(), this)).Under<IUnitState>();
        services.Bind(_settings).Under<IUnitSettings>();
        // Must come before SetSkin and Initialize, which run on components that need their
        // services.
        foreach (var part in body.FindAll<SceneComponent>(In.AllChildren))
            services.Inject(part);

        var unit = body.Get<AbstractUnit>();
        if (kind.BaseCollider is { } collider)
            unit.Body.SetBaseColliderConfig(collider);
        unit.SetSkin(kind.Skin, null);
        // Every unit gets the neutral level stats, also when the caller of SpawnNeutral passed a
        // provider.
        unit.Stats.InitStats(kind, new NeutralUnitLevelStatsProvider(), 0);
        unit.Initialize(kind, additionalUnitSpawner);
        // This one manager goes to the combat manager and to the task manager, so that skills
        // learnt in TeachFighting are the ones the unit can use.
        var skills = new ActiveSkillsManager(unit, services);
        var counterReactions = new CounterReactionsManager(unit);
        foreach (var reaction in kind.Skills.CounterReactions?.CounterReactions ?? [])
            counterReactions.Add(reaction);
        // The task manager is chosen in order: a player's unit with TeachesFighting gets the
        // learnt skills, a unit of the enemy team gets its preset's skills, and any other gets
        // LabSkillTaskManager. TeachesFighting is read now, which is why Fight sets it before it
        // makes the hero.
        unit.CombatManager.Build(
            new UnitReactionManager(services.Get<IUnitReactionsFactory>(), unit),
            skills,
            new PassiveSkillsManager(unit, services),
            counterReactions,
            TeachesFighting && unit.IsPlayer() ? TeachFighting(unit, skills)
                : unit.Team == UnitTeam.Enemy ? new EnemySkillTaskManager(unit, skills, kind.Skills.ActiveSkills)
                : new LabSkillTaskManager(),
            services.Get<IDamageHandlerService>(),
            services.Get<IDamageSenderService>()
        );
        unit.CombatManager.Initialize();
        // Runs after combat is ready and before activation, so that controllers have their
        // settings when they wake.
        setUp?.Invoke(unit);
        body.IsActive = true;
        unit.IsActive = true;
        if (unit.IsPlayer())
            Scenes.Services.Get<LabPlayer>().Play(unit);
        OnSpawnUnit?.Invoke(unit);
        return unit;
    }

    /// <summary>
    /// Adds the active skills of each learnt skill's last level, for example index 2 of three
    /// levels. A skill without levels would throw. Without a decoder for the preset nothing is
    /// added, and the task manager gets a null sequence.
    /// </summary>
    private static PlayerSkillTaskManager TeachFighting(IUnit unit, ActiveSkillsManager skills)
    {
        var preset = unit.Stats.Preset;
        var learnt = Assets.Load<UnitsSkillsDictionary>("Settings/UnitsSkills").GetDecoder(preset);
        foreach (var skill in learnt?.Decoder?.DecodedSkills ?? [])
        foreach (var model in skill.SkillLevels[^1].ActiveSkills)
            skills.Add(model);
        return new PlayerSkillTaskManager(unit, skills, preset.Skills.ActiveSkills, learnt?.ActiveSkillsSequence);
    }

    private static void BindCombat(Container services)
    {
        // LayersConfig is left out here, as the constructor has already bound it.
        var settings = Assets.List("Settings").Select(Assets.Load<Asset>).Where(settings => settings is not LayersConfig).ToList();
        // Pairs each asset with its concrete class rather than with Asset.
        services.Bind(settings.ConvertAll(settings => (settings.GetType(), (object?)settings))).Named(ConfigTypes.All);
        services.Bind<ConfigProviderService>();
        services.Bind(Assets.Load<CounterReactionsConfig>("Settings/CounterReactions"));
        services.Bind(Inert<IGameSettingsConfiguration>.Make()).Under<IGameSettingsConfiguration>();
        services.Bind(Inert<ITokenTransferConfiguration>.Make()).Under<ITokenTransferConfiguration>();
        services.Bind(Assets.Load<BotsConfig>("Settings/Bots")).Under<IBotsConfig>();
        services.Bind(Assets.Load<MovementTacticConfigsPreset>("Settings/MovementTactics"));
        // Needed by the private Make, which hands each player's unit to it.
        services.Bind<LabPlayer>();
        EnemiesBindingUtility.BindEnemies(services);
        services.Bind(Inert<IHeroSquadConfiguration>.Make()).Under<IHeroSquadConfiguration>();
        services.Bind(Inert<IConditionService>.Make()).Under<IConditionService>();
        // Not the same type as the UIHintService bound in the constructor; the names differ in
        // more than the leading I.
        services.Bind(Inert<IUiHintService>.Make()).Under<IUiHintService>();
        services.Bind(Inert<IInteractiveTargetProvider>.Make()).Under<IInteractiveTargetProvider>();
        services.Bind<PhysicsSettingsService>();
        services.Bind<CompanionGuidancePositionService>();
        services.Bind<CompanionDialogueServiceFactory>();
        services.Bind<CompanionsManager>();
        services.Bind<SummonsManager>();
        services.Bind(Inert<IGameAudioContext>.Make()).Under<IGameAudioContext>();
        services.Bind(new SoundShelf(Assets));
        services.Bind(Inert<IRewardSpawner>.Make()).Under<IRewardSpawner>();
        services.Bind(Inert<Korrin.Missions.ICameraLockService>.Make()).Under<Korrin.Missions.ICameraLockService>();
        services.Bind<Korrin.Missions.SpawnPointsManager>();
        services.Bind<MountMovementStateMachineFactory>();
        services.Bind<VisualLinkService>();
        services.Bind(Assets.Load<Korrin.Missions.SpawnVariantsConfig>("Settings/SpawnVariants"));
        services.Bind<AutoBattleManager>();
        services.Bind(Assets.Load<AutoBattleCompanionsSetConfig>("Settings/AutoBattleCompanions"));
        services.Bind<AutoBattleCompanionsConfiguration>();
        services.Bind<NPCProvider>();
        services.BindPoolsManager(Assets.Load<PoolableElementsStorage>("Effects/Things"));
        CombatBindingUtility.BindCombat(services);
    }

    private static void BindWebs(Container services)
    {
        services.Bind(Inert<ICarChaseMissionConfiguration>.Make()).Under<ICarChaseMissionConfiguration>();
        // The scanner is inert, while the position and handle providers below are the real
        // classes.
        services.Bind(Inert<IWebHandlesScanner>.Make()).Under<IWebHandlesScanner>();
        services.Bind(Assets.Load<WebInteractionConfig>("Settings/WebInteraction"));
        services.Bind<WebPositionProvider>();
        services.Bind<WebHandlesProvider>();
        services.Bind<SwingDebugSettings>();
    }

    /// Sets the lab's skills in the movement settings, where they would otherwise be missing.
    private void Teach()
    {
        // Changes the loaded settings themselves, not copies, so units that use the same settings
        // object share the result.
        foreach (var settings in Assets.All<ThirdPersonMovementSettings>())
        {
            Set(settings.FloatInAirSettings, hover => hover.AltitudeIncreasingSkill, LabSkills.Ascend);
            Set(settings.FloatInAirSettings, hover => hover.AltitudeReductionSkill, LabSkills.Descend);
        }
    }

    /// <summary>
    /// Finds the property from the expression and sets it by reflection, which also works where the
    /// setter is not accessible. The expression must be a plain property access, as in hover =&gt;
    /// hover.AltitudeIncreasingSkill: a method call or a field fails one of the casts.
    /// </summary>
    private static void Set<T, TValue>(T settings, Expression<Func<T, TValue>> which, TValue value) =>
        ((PropertyInfo)((MemberExpression)which.Body).Member).SetValue(settings, value);
}
