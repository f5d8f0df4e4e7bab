namespace Korrin.Missions.Campaign;

/// Stages within a stage. Each child becomes one sequence of phases.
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

/// Runs its stages in parallel. The first that completes decides the result.
public sealed record CompleteAnyStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases()
    {
        yield return new CompleteAnyPhaseConfig(Rows);
    }
}

/// Runs its stages in parallel until all have completed.
public sealed record ParallelStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases()
    {
        yield return new ParallelPhasesPhaseConfig(Rows);
    }
}

/// Runs its stages one after another. If one fails, they start again with the first.
public sealed record NonLooseStages : CompositeStage
{
    public override IEnumerable<IPhaseConfig> GetPhases()
    {
        yield return new NonLoosePhasesQueuePhaseConfig(Rows);
    }
}
