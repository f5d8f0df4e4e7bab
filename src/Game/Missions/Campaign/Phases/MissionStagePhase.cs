namespace Korrin.Missions.Campaign;

/// Runs an ordinary stage of a mission as a phase: a fight, a defence, a cutscene or a delivery. So such stages can run in parallel, in any
/// order, or within a time limit.
public record MissionStagePhaseConfig(AbstractMissionStageConfig Stage) : IPhaseConfig;

/// `tellDeed` is called when the player has done what the stage asks for, and only watches its end.
public sealed class MissionStagePhase(
    MissionStagePhaseConfig config,
    Func<AbstractMissionStageConfig, Task<IMissionStage>> make,
    Action tellDeed
) : AbstractPhase<MissionStagePhaseConfig>(config)
{
    private readonly CancellationTokenSource _end = new();
    private readonly CoroutineContainer _progress = new();
    private IMissionStage? _stage;
    private bool _isDeedDone;

    public override FailMissionStageReason? FailReason =>
        _stage?.GetFailReasons().Select(reason => (FailMissionStageReason?)reason).FirstOrDefault();

    protected override string Name => _stage?.ToString() ?? base.Name;
    protected override bool RunsByItself => _isDeedDone || Config.Stage.AsksNothing;

    protected override IReadOnlyDictionary<string, object> GetPhaseDetails() => _stage?.ExtraCompleteInfo ?? base.GetPhaseDetails();

    protected override Routine OnPrepare()
    {
        var making = make(Config.Stage);
        yield return Wait.For(making);
        _stage = making.Result;
        _stage.OnDeedDone += TellDeed;
        yield return Wait.For(_stage.PrepareAsync(_end.Token));
    }

    protected override void OnEnter()
    {
        _progress.Start(FollowProgress(_stage!));
        Play().Forget();
    }

    protected override void OnExit()
    {
        _progress.Stop();
        _end.Cancel();
    }

    protected override Routine OnClear()
    {
        if (_stage is not { } stage)
            yield break;
        _stage = null;
        yield return Wait.For(stage.DestroyAsync(MissionClearReason.Restart, default));
    }

    private Routine FollowProgress(IMissionStage stage)
    {
        while (true)
        {
            // The measured time begins with the first progress, such as the first blow of a fight.
            if (Progress.CurrentValue == 0 && stage.Progress > 0)
                RestartTime();
            SetProgress(stage.Progress);
            yield return Wait.Frame;
        }
    }

    private void TellDeed()
    {
        _isDeedDone = true;
        tellDeed();
    }

    private async Task Play() => Complete(await _stage!.PlayAsync(_end.Token) == MissionStageProgressResponse.Success);
}
