namespace Korrin.Missions;

/// People of the mission talk, and it goes on when all is said.
public sealed record DialogStageConfig : AbstractMissionStageConfig
{
    public required IReadOnlyList<SpokenLine> Lines { get; init; }
    public override string StageName => $"Dialogue of {Lines.Count} lines";
}

public sealed class DialogStage(DialogStageConfig config, BaseMissionStageServicesContainer services) : AbstractMissionStage<DialogStageConfig>(config, services)
{
    private readonly CancellationTokenSource _end = new();

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override void OnEnter() => Talk().Forget();
    protected override void OnExit(MissionStageProgressResponse response) => _end.Cancel();

    private async Task Talk()
    {
        await Services.UiHintService.SayAll(Config.Lines, Positions, Services.PlayerProvider, _end.Token);
        IsStageComplete = true;
    }
}
