using Newtonsoft.Json;

namespace Korrin.Missions;

/// One mission: its stages in order, what happens before and after it, and what stands in the world meanwhile.
public sealed class MissionConfig : PositionsConfigAsset
{
    public string Id { get; init; } = "";

    /// What the player is told that it is called.
    public LocalizationId Title { get; init; } = new();
    public MissionEventsConfig Events { get; init; } = new();
    public IReadOnlyList<AbstractMissionStageConfig> Stages { get; init; } = [];
    public MissionEntitySetConfig Entity { get; init; } = new();

    /// Without an id, the document's name.
    public MissionId MissionId => field ??= new(Id.Length > 0 ? Id : Path[(Path.LastIndexOf('/') + 1)..]);

    /// By what the player mainly does in it.
    public MissionType Type =>
        Stages.Any(stage => stage is DefendUnitStageConfig) ? MissionType.DefendObject
        : Stages.Any(stage => stage.Fights.Any()) ? MissionType.Fight
        : MissionType.None;
}

public sealed record MissionEventsConfig
{
    /// Holds from the preparation until the mission is cleared.
    public IReadOnlyList<IRevertableActionConfig> Revertable { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnPrepare { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnClear { get; init; } = [];
}

public abstract record AbstractMissionStageConfig
{
    /// For the list of stages that designers see.
    public abstract string StageName { get; }

    /// Holds from the preparation until the stage ends.
    public IReadOnlyList<IRevertableActionConfig> RevertableActionConfigs { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnPrepareActions { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnAfterPrepareActions { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnExitActions { get; init; } = [];

    /// Besides the player's death.
    public IReadOnlyList<IFailMissionStageListenerConfig> FailMissionConfigs { get; init; } = [];
    public PositionId PositionId { get; init; } = new();

    /// What the player has to do, shown with how far it has come; none shows nothing.
    public LocalizationId? Objective { get; init; }

    /// Where the player is when it is over; none: where the player was before.
    [JsonIgnore]
    public virtual PositionId? EndsAt => null;

    /// Makes no sense without the stage before it: whoever comes back begins with that one.
    [JsonIgnore]
    public virtual bool IsContinuation => false;

    /// Against whom the player will stand.
    [JsonIgnore]
    public virtual IEnumerable<FightWaveSetConfig> Fights => [];
}

public interface IMissionActionConfig;

public interface IRevertableActionConfig;

public interface ILaunchMissionMethodConfig;

public interface IFailMissionStageListenerConfig;

public abstract record AbstractMissionActionConfig : IMissionActionConfig
{
    public abstract string Name { get; }
}

public abstract record AbstractRevertableActionConfig : IRevertableActionConfig
{
    public abstract string Name { get; }
}

public abstract record AbstractLaunchMissionMethodConfig : ILaunchMissionMethodConfig
{
    public abstract string Name { get; }
}
