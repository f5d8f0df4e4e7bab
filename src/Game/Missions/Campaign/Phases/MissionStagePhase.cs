namespace Korrin.Missions.Campaign;

/// Plays a stage that missions know already: a fight, somebody to defend, a cutscene,
/// an errand. So all of it can happen side by side, in any order, or against the clock.
public record MissionStagePhaseConfig(AbstractMissionStageConfig Stage) : IPhaseConfig;

public sealed class MissionStagePhase(MissionStagePhaseConfig config, Func<AbstractMissionStageConfig, Task<IMissionStage>> make)
    : AbstractPhase<MissionStagePhaseConfig>(config)
{
    private readonly CancellationTokenSource _end = new();
    private IMissionStage? _stage;

    protected override Routine OnPrepare()
    {
        var making = make(Config.Stage);
        yield return Wait.For(making);
        _stage = making.Result;
        yield return Wait.For(_stage.PrepareAsync(_end.Token));
    }

    protected override void OnEnter() => Play().Forget();

    protected override void OnExit() => _end.Cancel();

    protected override Routine OnClear()
    {
        if (_stage is not { } stage)
            yield break;
        _stage = null;
        yield return Wait.For(stage.DestroyAsync(MissionClearReason.Restart, default));
    }

    private async Task Play() => Complete(await _stage!.PlayAsync(_end.Token) == MissionStageProgressResponse.Success);
}
