using Newtonsoft.Json;

namespace Korrin.Missions;

/// One mission: its stages in order, what happens before and after it, and what stands in the world meanwhile.
public sealed class MissionConfig : PositionsConfigAsset
{
    public string Id { get; init; } = "";

    /// The mission's name as the player reads it.
    public LocalizationId Title { get; init; } = new();
    public MissionEventsConfig Events { get; init; } = new();
    public IReadOnlyList<AbstractMissionStageConfig> Stages { get; init; } = [];
    public MissionEntitySetConfig Entity { get; init; } = new();

    /// The mission's id; without one it is the document's name.
    public MissionId MissionId => field ??= new(Id.Length > 0 ? Id : Path[(Path.LastIndexOf('/') + 1)..]);

    /// What kind of mission it is, by what the player mainly does in it.
    public MissionType Type =>
        Stages.Any(stage => stage is DefendUnitStageConfig) ? MissionType.DefendObject
        : Stages.Any(stage => stage.Fights.Any()) ? MissionType.Fight
        : MissionType.None;
}

public sealed record MissionEventsConfig
{
    /// Actions that hold from the preparation until the mission is cleared.
    public IReadOnlyList<IRevertableActionConfig> Revertable { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnPrepare { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnClear { get; init; } = [];
}

public abstract record AbstractMissionStageConfig
{
    /// The stage's name in the list that designers see.
    public abstract string StageName { get; }

    /// Actions that hold from the preparation until the stage ends.
    public IReadOnlyList<IRevertableActionConfig> RevertableActionConfigs { get; init; } = [];

    /// The picture does not turn to its mark: what the last stage has brought about is to be seen.
    public bool KeepsView { get; init; }
    public IReadOnlyList<IMissionActionConfig> OnPrepareActions { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnAfterPrepareActions { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnExitActions { get; init; } = [];

    /// Ways to lose besides the player's death.
    public IReadOnlyList<IFailMissionStageListenerConfig> FailMissionConfigs { get; init; } = [];
    public PositionId PositionId { get; init; } = new();

    /// What the player has to do, shown with how far it has come. Without it nothing is shown.
    public LocalizationId? Objective { get; init; }

    /// The place of the player when the stage is over; without one it is where the player was before.
    [JsonIgnore]
    public virtual PositionId? EndsAt => null;

    /// Whether the stage makes no sense without the one before it: whoever comes back begins with that one.
    [JsonIgnore]
    public virtual bool IsContinuation => false;

    /// The enemies against whom the player will stand.
    [JsonIgnore]
    public virtual IEnumerable<FightWaveSetConfig> Fights => [];

    /// What the player is handed to bring somewhere.
    [JsonIgnore]
    public virtual IEnumerable<WorldCollectableItemId> Errands => [];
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
