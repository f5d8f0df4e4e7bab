/*
 * Builds units from templates and announces them. The spawn methods share one path: CreateUnit
 * copies the template and sets up the unit, the spawn method adds what its type needs, and Wake
 * activates the unit and raises OnSpawnUnit. Listeners therefore get a unit that has its stats,
 * skills and skin.
 */
namespace Korrin.Units;

/// Creates units. Each one has a container of its own, so that all its parts share one event bus.
public sealed class UnitFactory(
    Container container,
    UnitPrefabsSettings prefabs,
    IUnitSettings settings,
    SkillEnergySettings skillEnergySettings,
    ISkillEnergyCheatOptions skillEnergyCheatOptions,
    SignalBus gameBus,
    ISceneAttributeConfigs sceneAttributeConfigs,
    ISceneProviderService sceneProviderService,
    UnitClothes clothes,
    UnitLevelStats levelStats,
    UnitCombatBuilder combatBuilder,
    INPCProvider neutrals
) : IUnitFactory
{
    /// <summary>
    /// Advances only when SetName numbers a unit, so right after that _unitIndex - 1 is the number
    /// in the unit's name. Neutral units and enemies share the count.
    /// </summary>
    private int _unitIndex = 1;

    public event Action<IUnit>? OnSpawnUnit;
    public event Action<IUnit>? OnSpawnPlayer;

    public IUnit? Player { get; private set; }

    public IUnit SpawnPlayer(UnitPreset preset, Vector3 position, Quaternion rotation, float healthNormalized, int skillEnergy)
    {
        var unit = CreateUnit(preset, position, rotation, UnitType.Player, null, skillEnergy, true, null);
        unit.Health.Normalize = healthNormalized;
        // Set before Wake, so that listeners of OnSpawnUnit already find the new hero here.
        // OnSpawnPlayer follows after OnSpawnUnit.
        Player = unit;
        Wake(unit);
        OnSpawnPlayer?.Invoke(unit);
        return unit;
    }

    public IUnit SpawnPlayerCompanion(UnitPreset preset, Vector3 position, Quaternion rotation, bool useCharacterSkin)
    {
        var unit = CreateUnit(preset, position, rotation, UnitType.Companion, null, 0, useCharacterSkin, null);
        unit.Body.Transform.Get<CompanionController>().SetSettings(preset.BehaviourConfig as CompanionBehaviourConfig, _unitIndex - 1);
        return Wake(unit);
    }

    public IUnit SpawnEnemy(
        UnitPreset preset,
        Vector3 position,
        Quaternion rotation,
        BotsBrainId? botsBrainId,
        EnemyGroupId? enemyGroupId,
        IAdditionalUnitSpawner? additionalUnitSpawner,
        bool activateSceneObject
    )
    {
        var unit = CreateUnit(preset, Places.OutOfHill(position), rotation, UnitType.Enemy, additionalUnitSpawner, 0, false, null);
        unit.SceneObject.Add(new FigureRim { Strength = FigureRim.Foe });
        unit.EnemyController?.SetSettings(preset.BehaviourConfig as EnemyBehaviourConfig, botsBrainId, enemyGroupId, _unitIndex - 1);
        // With activateSceneObject false, OnSpawnUnit is still raised, but the scene object is
        // left inactive and the caller has to activate it.
        return Wake(unit, activateSceneObject);
    }

    public IUnit SpawnNeutral(UnitPreset preset, Vector3 position, Quaternion rotation, IUnitLevelStatsProvider? statsProvider)
    {
        var unit = Wake(CreateUnit(preset, position, rotation, UnitType.Neutral, null, 0, false, statsProvider));
        neutrals.Add(unit);
        // Keeps the provider's list in step with the unit's life. The unit is added only after
        // OnSpawnUnit, so listeners of that event run before it is listed.
        unit.Body.OnUnitDestroyed += neutrals.Remove;
        return unit;
    }

    private AbstractUnit Wake(AbstractUnit unit, bool activate = true)
    {
        if (activate)
            unit.SceneObject.IsActive = true;
        OnSpawnUnit?.Invoke(unit);
        return unit;
    }

    /// Creates a unit. It stays inactive until it is completely set up.
    private AbstractUnit CreateUnit(
        UnitPreset preset,
        Vector3 position,
        Quaternion rotation,
        UnitType unitType,
        IAdditionalUnitSpawner? additionalUnitSpawner,
        int skillEnergy,
        bool useCharacterSkin,
        IUnitLevelStatsProvider? statsProvider
    )
    {
        var unit = Copy(prefabs.GetPrefab(unitType), new(position, rotation));
        unit.IsActive = false;
        // A radius of zero or less means that the preset sets none, and the template's radius
        // stays.
        if (preset.ColliderRadius > 0)
            unit.Body.Radius = preset.ColliderRadius;
        if (preset.BaseCollider is { } collider)
            unit.Body.SetBaseColliderConfig(collider);
        SetName(unit, preset);
        clothes.PutOn(unit, preset, useCharacterSkin);
        unit.Animator.SetStyles(preset.RelaxStyle, startTrigger: false);
        unit.Animator.SetStyles(preset.BattleStyle, startTrigger: true);
        // Only neutral units can bring their own stats provider; without one, the unit type
        // decides.
        unit.Stats.InitStats(preset, statsProvider ?? levelStats.Of(unitType, preset), skillEnergy);
        unit.Movement.SetSettings(preset.Movement); // before the skills: the movement states are made with them and need the settings
        combatBuilder.Build(unit, preset);
        if (sceneProviderService.CurrentSceneId is { } scene)
            sceneAttributeConfigs.GetSceneAttributeConfigBySceneId(scene)?.ApplyTo(unit);
        // Comes last, after the stats, movement, skills and scene attributes are in place.
        unit.Initialize(preset, additionalUnitSpawner);
        return unit;
    }

    private AbstractUnit Copy(SceneObject prefab, Place place)
    {
        // The child container holds this unit's own event bus and state. Binding them in the
        // shared container would mix up the units.
        var services = container.CreateChild();
        services.Bind(UnitEventBus.Create(gameBus)).Under<IUnitEventBus>();
        services.Bind(new UnitState(settings, skillEnergySettings, skillEnergyCheatOptions)).Under<IUnitState>();
        // Must precede the copy, so that the copy starts inactive and its parts are not enabled
        // before they are set up. The template itself stays inactive, so Wake has to activate each
        // copy.
        prefab.IsActive = false;
        var unit = prefab.Copy(place, services: services).Get<AbstractUnit>();
        unit.SceneObject.Owns(services);
        return unit;
    }

    /// Names the unit after its skin. The player's unit keeps the name of the template.
    private void SetName(AbstractUnit unit, UnitPreset preset)
    {
        if (unit.Team == UnitTeam.Player)
            return;
        // The first two units may become NPC(1) and Enemy(2). The last part comes from the
        // preset's skin, even if the unit wears a character skin, and is empty if there is none.
        unit.SceneObject.Name = $"{(unit.Team == UnitTeam.Neutral ? "NPC" : "Enemy")}({_unitIndex++})_{preset.Skin?.Template?.Name}";
    }
}
