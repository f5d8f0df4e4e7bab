namespace Korrin.Missions.Campaign;

/// A step of a campaign as designers think of it. It is played as one or several phases.
public interface IStage
{
    /// Hands over the mission, once, before the phases are asked for.
    void Init(IMissionInfo missionInfo);

    /// The phases, made anew each time, one by one, from what the stage says at that moment.
    IEnumerable<IPhaseConfig> GetPhases();
}

/// A stage that knows its mission, and gives the hero attributes for as long as it lasts.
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
