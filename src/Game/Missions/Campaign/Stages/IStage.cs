namespace Korrin.Missions.Campaign;

/// A step of a campaign as written in the configuration. It runs as one or several phases.
public interface IStage
{
    /// Sets the mission. Called once, before GetPhases.
    void Init(IMissionInfo missionInfo);

    /// Creates the phases lazily, one by one, and anew on each call: each uses the stage's values at that moment.
    IEnumerable<IPhaseConfig> GetPhases();
}

/// A stage that knows its mission, and gives the hero attributes while it runs.
public abstract record BaseStage : IStage
{
    protected IMissionInfo MissionInfo { get; private set; } = null!;

    public void Init(IMissionInfo missionInfo) => MissionInfo = missionInfo;

    public IEnumerable<IPhaseConfig> GetPhases()
    {
        if (GetAttributesToAddOnStartStage() is { } added)
            yield return Attributes(new() { AttributesToAdd = added });
        foreach (var phase in GetPhasesInternal())
            yield return phase;
        if (GetAttributesToRemoveOnFinishStage() is { } removed)
            yield return Attributes(new() { AttributesToRemove = removed });
    }

    protected abstract IEnumerable<IPhaseConfig> GetPhasesInternal();

    protected virtual IReadOnlyList<UnitAttribute>? GetAttributesToAddOnStartStage() => null;

    protected virtual IReadOnlyList<UnitAttribute>? GetAttributesToRemoveOnFinishStage() => null;

    private static MissionActionPhaseConfig Attributes(SetPlayerAttributesMissionActionConfig action) => new(action);
}

/// A stage that is a single phase.
public abstract record SinglePhaseStage : BaseStage
{
    protected abstract IPhaseConfig Phase { get; }

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal() => [Phase];
}
