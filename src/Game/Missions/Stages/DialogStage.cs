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
    /// Metres within which both fit into one picture; those who are farther away are seen alone.
    private const float Together = 9;
    /// Metres from the talk, aside and above, at its closest, and how much farther for each metre between them.
    private const float Aside = 3.2f, Back = 0.35f, Eyes = 1.5f;
    private const float StickRest = 0.3f;

    private readonly CancellationTokenSource _end = new();
    private readonly CoroutineContainer _watch = new();
    private readonly List<SceneObject> _anchors = [];

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override void OnEnter()
    {
        if (Config.Lines.FirstOrDefault(line => line.At is not null)?.At is { } speaker && Player is { } player)
        {
            Frame(player.Body.Position, Positions.Get(speaker).Position);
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
        await Services.UiHintService.SayAll(Config.Lines, Positions, Services.PlayerProvider, _end.Token);
        IsStageComplete = true;
    }

    private void Frame(Vector3 hero, Vector3 speaker)
    {
        var way = (speaker - hero).Flat;
        var isTogether = way.Length() < Together;
        var middle = (isTogether ? (hero + speaker) / 2 : speaker) + Vector3.Up * Eyes;
        var ahead = way.Normalized;
        var side = new Vector3(ahead.Z, 0, -ahead.X);
        var distance = Aside + Back * (isTogether ? way.Length() : 0);
        // From the side on which nothing stands.
        Vector3[] places = [middle + (side - ahead * 0.5f) * distance, middle - (side + ahead * 0.5f) * distance, middle - ahead * (distance + 1)];
        var from = places.FirstOrDefault(place => !Physics.Cast(new(middle, place - middle), Vector3.Distance(middle, place), Obstacles, out _), places[^1]);
        cameraLockService.LockCamera(Anchor(middle), Anchor(from + Vector3.Up * 0.4f), CameraType.LockCamera);
    }

    private static Layers Obstacles => Layers.Of("Environment", "stage");

    private Routine FreeWhenWalking()
    {
        while (Input.Action("Move").Direction.Length() < StickRest) yield return Wait.Frame;
        Free();
    }

    private Transform Anchor(Vector3 at)
    {
        var anchor = new SceneObject("Dialogue");
        anchor.Transform.Position = at;
        _anchors.Add(anchor);
        return anchor.Transform;
    }

    private void Free()
    {
        if (_anchors.Count == 0) return;
        cameraLockService.FreeCamera(true);
        _anchors.ForEach(anchor => anchor.Destroy());
        _anchors.Clear();
    }

    private void End()
    {
        _end.Cancel();
        _watch.Stop();
        Free();
    }
}
