namespace Korrin.Missions.Campaign;

/// Stages within a stage: each child is one row of phases.
public abstract record CompositeStage : IStage
{
    public required IReadOnlyList<IStage> Stages { get; init; }

    public void Init(IMissionInfo missionInfo)
    {
        foreach (var stage in Stages)
            stage.Init(missionInfo);
    }

    public abstract IEnumerable<IPhaseConfig> GetPhases();

    protected IReadOnlyList<IPhaseConfig> Rows => [.. Stages.Select(stage => new SequenceOfPhasesPhaseConfig([.. stage.GetPhases()]))];
}

/// Plays its stages one after another.
public sealed record SequenceStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases() => Stages.SelectMany(stage => stage.GetPhases());
}

/// Plays its stages all at once; the first that has ended decides.
public sealed record CompleteAnyStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases()
    {
        yield return new CompleteAnyPhaseConfig(Rows);
    }
}

/// Plays its stages all at once, until each has ended.
public sealed record ParallelStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases()
    {
        yield return new ParallelPhasesPhaseConfig(Rows);
    }
}

/// Plays its stages one after another; whoever loses one begins with the first again.
public sealed record NonLooseStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases()
    {
        yield return new NonLoosePhasesQueuePhaseConfig(Rows);
    }
}
