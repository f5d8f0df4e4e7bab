using Newtonsoft.Json;

namespace Korrin.Missions;

/// One mission: its stages in order, the actions before and after it, and its objects in the world.
public sealed class MissionConfig : PositionsConfigAsset
{
    public string Id { get; init; } = "";

    /// The mission's name as the player reads it.
    public LocalizationId Title { get; init; } = new();
    public MissionEventsConfig Events { get; init; } = new();
    public IReadOnlyList<AbstractMissionStageConfig> Stages { get; init; } = [];
    public MissionEntitySetConfig Entity { get; init; } = new();

    /// The mission's id; if the document has none, its file name.
    public MissionId MissionId => field ??= new(Id.Length > 0 ? Id : Path[(Path.LastIndexOf('/') + 1)..]);

    /// The kind of mission, by the player's main activity in it.
    public MissionType Type =>
        Stages.Any(stage => stage is DefendUnitStageConfig) ? MissionType.DefendObject
        : Stages.Any(stage => stage.Fights.Any()) ? MissionType.Fight
        : MissionType.None;
}

public sealed record MissionEventsConfig
{
    /// Actions that last from the preparation until the mission is cleared.
    public IReadOnlyList<IRevertableActionConfig> Revertable { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnPrepare { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnClear { get; init; } = [];
}

public abstract record AbstractMissionStageConfig
{
    /// Says in English what the stage does, for developers. The game does not use it.
    public abstract string StageName { get; }

    /// Actions that last from the preparation until the stage ends.
    public IReadOnlyList<IRevertableActionConfig> RevertableActionConfigs { get; init; } = [];

    /// If true, the camera does not turn to the stage's mark, so that the player sees the result of the last stage.
    public bool KeepsView { get; init; }
    public IReadOnlyList<IMissionActionConfig> OnPrepareActions { get; init; } = [];
    public IReadOnlyList<IMissionActionConfig> OnAfterPrepareActions { get; init; } = [];

    /// Run however the stage ends, also when the player restarts it. So gifts belong into a PlaceholderStageConfig after it.
    public IReadOnlyList<IMissionActionConfig> OnExitActions { get; init; } = [];

    /// Ways to fail besides the player's death.
    public IReadOnlyList<IFailMissionStageListenerConfig> FailMissionConfigs { get; init; } = [];
    public PositionId PositionId { get; init; } = new();

    /// The task, which is shown with its progress; null shows nothing.
    public LocalizationId? Objective { get; init; }

    /// The player's position after the stage; null if the stage does not move the player.
    [JsonIgnore]
    public virtual PositionId? EndsAt => null;

    /// True when the stage makes no sense without the one before it: a player who returns to the game then starts with that one.
    [JsonIgnore]
    public virtual bool IsContinuation => false;

    /// True when the player only watches or listens.
    [JsonIgnore]
    public virtual bool AsksNothing => false;

    /// The waves of enemies that the player will fight.
    [JsonIgnore]
    public virtual IEnumerable<FightWaveSetConfig> Fights => [];

    /// The items that the player has to deliver.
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
