namespace Korrin.Missions.Campaign;

/// What missions can do once, as a stage of its own: companions, equipment, weather, music and whatever else there is.
public sealed record MissionActionStage(IReadOnlyList<IMissionActionConfig> Actions) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal() => Actions.Select(action => new MissionActionPhaseConfig(action));
}

public sealed record DestroyCompanionStage(UnitPreset CompanionPreset) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new MissionActionPhaseConfig(new DestroyCompanionMissionActionConfig { CompanionPreset = CompanionPreset });
    }
}

public sealed record AddTemporaryCharacterStage(AddTemporaryCharacterPhaseConfig Character) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return Character;
    }
}

public sealed record RemoveTemporaryCharacterStage : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new MissionActionPhaseConfig(new RemoveTemporaryCharacterMissionActionConfig());
    }
}

public sealed record TryHeroStage(CharacterId CharacterId) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new MissionStagePhaseConfig(new TryHeroStageConfig { CharacterId = CharacterId });
    }
}

public sealed record SetEquipmentStage(IReadOnlyList<EquipmentId>? Equipment) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal() =>
        (Equipment ?? []).Select(item => new MissionActionPhaseConfig(new EquipEquipmentMissionActionConfig { EquipmentId = item }));
}

public sealed record LoadSceneStage(SceneId SceneId) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new MissionStagePhaseConfig(new LoadLocationStageConfig { Location = SceneId });
    }
}
