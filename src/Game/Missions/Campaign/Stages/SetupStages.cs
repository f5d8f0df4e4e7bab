namespace Korrin.Missions.Campaign;

/// Does what missions can do once, as a stage of its own: companions, equipment, weather, music and whatever else there is.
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

/// Brings somebody who stays until the mission is over, or until they are sent away.
public sealed record SpawnCompanionStage(CompanionModel Companion, SpawnPointId? InstantPoint = null) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new SpawnCompanionPhaseConfig(Companion, InstantPoint);
}

public sealed record EnableBadWeatherStage : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new EnableBadWeatherPhaseConfig();
}

/// Lets the cars go that the mission has taken from the street.
public sealed record RemoveMissionCarsStage : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new RemoveMissionCarsPhaseConfig();
}

public sealed record TryShowInterstitialStage(InterstitialPlacementName InterstitialPlacementName) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new TryShowInterstitialPhaseConfig(InterstitialPlacementName);
}

/// Lets the mission's enemies stand by, while somebody makes a speech, and go on.
public sealed record SetEnemyAIEnableStage(bool IsActive) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new SetEnemyAIEnablePhaseConfig(MissionInfo.EnemyGroupId, IsActive);
}

/// Switches what works by itself for the mission's enemies, then the great health bars of their leaders.
public sealed record SetMissionEnemyActiveStage(bool IsActive) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new SetEnemyPassiveSkillEnablePhaseConfig(MissionInfo.EnemyGroupId, IsActive);
        yield return new SetEliteUnitsHealthBarEnablePhaseConfig(MissionInfo.EnemyGroupId, IsActive);
    }
}

/// Dresses up the great health bars of those who lead the mission's enemies.
public sealed record EliteHealthBarCustomizationStage : SinglePhaseStage
{
    /// One picture for each life.
    public IReadOnlyList<SpriteAssetId> SpriteElements { get; init; } = [];

    /// Metres beyond which the bar hides.
    public int DistanceToHide { get; init; } = 60;

    protected override IPhaseConfig Phase =>
        new EliteHealthBarCustomizationPhaseConfig(MissionInfo.EnemyGroupId, SpriteElements, DistanceToHide);
}

/// Takes what the mission has put into the world out of it, or brings it back.
public sealed record SetMissionEnvironmentActiveStage(bool IsActive, bool IncludeEnemies = false) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new SetMissionEnvironmentActivePhaseConfig(MissionInfo, IsActive);
        if (IncludeEnemies)
            yield return new SetEnemyEnablePhaseConfig(MissionInfo, IsActive);
    }
}
