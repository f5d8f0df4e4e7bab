namespace Korrin.Missions;

/// People of the mission talk, and it goes on when all is said.
public sealed record DialogStageConfig : AbstractMissionStageConfig
{
    public required IReadOnlyList<SpokenLine> Lines { get; init; }
    public override string StageName => $"Dialogue of {Lines.Count} lines";
}

/// The camera comes to them, until the player walks on.
public sealed class DialogStage(DialogStageConfig config, BaseMissionStageServicesContainer services, ICameraLockService cameraLockService) : AbstractMissionStage<DialogStageConfig>(config, services)
{
    private const float StickRest = 0.3f;

    private readonly CancellationTokenSource _end = new();
    private readonly CoroutineContainer _watch = new();
    private readonly TalkView _view = new(cameraLockService, services.WindowProvider);

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override void OnEnter()
    {
        if (Config.Lines.FirstOrDefault(line => line.At is not null)?.At is { } speaker && Player is { } player)
        {
            var place = Positions.Get(speaker).Position;
            _view.Frame(player.Body.Position, TalkManners.FindPerson(speaker, place)?.Transform.Position ?? place);
            _watch.Start(FreeWhenWalking());
        }
        Talk().Forget();
    }

    protected override void OnExit(MissionStageProgressResponse response) => End();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        End();
        return Task.CompletedTask;
    }

    private async Task Talk()
    {
        await Services.UiHintService.SayAll(Config.Lines, Positions, Services.PlayerProvider, isWatched: true, _end.Token);
        IsStageComplete = true;
    }

    private Routine FreeWhenWalking()
    {
        while (Input.Action("Move").Direction.Length() < StickRest) yield return Wait.Frame;
        _view.Free();
    }

    private void End()
    {
        _end.Cancel();
        _watch.Stop();
        _view.Free();
    }
}
