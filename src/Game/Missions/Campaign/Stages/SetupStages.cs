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
