namespace Korrin.Missions.Campaign;

/// Runs ordinary mission actions as a stage: companions, equipment, weather, music and others.
public sealed record MissionActionStage(IReadOnlyList<IMissionActionConfig> Actions) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal() => Actions.Select(action => new MissionActionPhaseConfig(action));
}

public sealed record DestroyCompanionStage(UnitPreset CompanionPreset) : SinglePhaseStage
{
    protected override IPhaseConfig Phase =>
        new MissionActionPhaseConfig(new DestroyCompanionMissionActionConfig { CompanionPreset = CompanionPreset });
}

public sealed record AddTemporaryCharacterStage(AddTemporaryCharacterPhaseConfig Character) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Character;
}

public sealed record RemoveTemporaryCharacterStage : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new MissionActionPhaseConfig(new RemoveTemporaryCharacterMissionActionConfig());
}

public sealed record TryHeroStage(CharacterId CharacterId) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new MissionStagePhaseConfig(new TryHeroStageConfig { CharacterId = CharacterId });
}

public sealed record SetEquipmentStage(IReadOnlyList<EquipmentId>? Equipment) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal() =>
        (Equipment ?? []).Select(item => new MissionActionPhaseConfig(new EquipEquipmentMissionActionConfig { EquipmentId = item }));
}

public sealed record LoadSceneStage(SceneId SceneId) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new MissionStagePhaseConfig(new LoadLocationStageConfig { Location = SceneId });
}

/// Adds a companion until the mission is over or another stage removes them.
public sealed record SpawnCompanionStage(CompanionModel Companion, SpawnPointId? InstantPoint = null) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new SpawnCompanionPhaseConfig(Companion, InstantPoint);
}

public sealed record EnableBadWeatherStage : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new EnableBadWeatherPhaseConfig();
}

/// Returns the cars that the mission has taken to the traffic.
public sealed record RemoveMissionCarsStage : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new RemoveMissionCarsPhaseConfig();
}

public sealed record TryShowInterstitialStage(InterstitialPlacementName InterstitialPlacementName) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new TryShowInterstitialPhaseConfig(InterstitialPlacementName);
}

/// Stops the AI of the mission's enemies, for example during a speech, or starts it again.
public sealed record SetEnemyAIEnableStage(bool IsActive) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new SetEnemyAIEnablePhaseConfig(MissionInfo.EnemyGroupId, IsActive);
}

/// Switches the passive skills of the mission's enemies, and then the large health bars of their leaders.
public sealed record SetMissionEnemyActiveStage(bool IsActive) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new SetEnemyPassiveSkillEnablePhaseConfig(MissionInfo.EnemyGroupId, IsActive);
        yield return new SetEliteUnitsHealthBarEnablePhaseConfig(MissionInfo.EnemyGroupId, IsActive);
    }
}

/// Sets the look of the large health bars of the mission's group leaders.
public sealed record EliteHealthBarCustomizationStage : SinglePhaseStage
{
    /// One picture for each life.
    public IReadOnlyList<SpriteAssetId> SpriteElements { get; init; } = [];

    /// Metres beyond which the bar is hidden.
    public int DistanceToHide { get; init; } = 60;

    protected override IPhaseConfig Phase =>
        new EliteHealthBarCustomizationPhaseConfig(MissionInfo.EnemyGroupId, SpriteElements, DistanceToHide);
}

/// Hides the objects that the mission has placed in the world, or shows them again.
public sealed record SetMissionEnvironmentActiveStage(bool IsActive, bool IncludeEnemies = false) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new SetMissionEnvironmentActivePhaseConfig(MissionInfo, IsActive);
        if (IncludeEnemies)
            yield return new SetEnemyEnablePhaseConfig(MissionInfo, IsActive);
    }
}
