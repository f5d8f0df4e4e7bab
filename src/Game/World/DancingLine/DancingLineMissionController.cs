namespace Korrin.World;

/// Runs a dance, one attempt after the other.
public sealed class DancingLineMissionController : SceneComponent
{
    private SoundShelf _shelf = null!;
    private Task<Sound>? _music;
    private DancingLineLevelConfig? _config;
    private TaskCompletionSource<MissionResult>? _attempt;

    public required DancingLineEnvironmentController EnvironmentController { get; init; }
    public required DancingLineTrackBuilder Builder { get; init; }
    public required DancingLineRunner Runner { get; init; }
    public required SoundSource AudioSource { get; init; }
    public required RestorableEnvironment Scenery { get; init; }

    public void Construct(SoundShelf shelf) => _shelf = shelf;

    public void BuildLevel(DancingLineLevelConfig config)
    {
        _config = config;
        _music = Device.HasSound && config.MusicClip is { } clip ? _shelf.Music(clip!) : null;
        Runner.SetupPath(Builder.Build(config), config.PlayerSpeed);
        Scenery.RestoreEnvironment();
        EnvironmentController.Reset();
    }

    /// The task completes after the dance and its final animation. `onWon` is called before that animation.
    public async Task<MissionResult> StartMissionAsync(Action? onWon, CancellationToken token)
    {
        if (_config is not { } config)
            return MissionResult.Fail(MissionFailReason.BuildError);
        _attempt = new();
        if (_music is { } music)
            AudioSource.Sound = await music;
        AudioSource.Play();
        await Wait.Seconds(config.MusicAhead).With(token);
        if (!_attempt.Task.IsCompleted)
            Runner.StartRun();
        await Wait.Until(() => _attempt.Task.IsCompleted).With(token);
        var result = await _attempt.Task;
        if (result.IsSuccess)
        {
            onWon?.Invoke();
            await EnvironmentController.PlayCompleteAsync(token);
        }
        StopMission();
        return result;
    }

    /// Starts again from the beginning.
    public void RestartMission()
    {
        StopMission();
        Runner.ResetRun();
        Scenery.RestoreEnvironment();
        EnvironmentController.Reset();
    }

    /// Ends the attempt like a fall. An attempt that is completed already stays a success.
    public void GiveUp()
    {
        if (_attempt is { Task.IsCompleted: false })
            StopMission();
    }

    public void StopMission()
    {
        AudioSource.Stop();
        Runner.StopRun();
        _attempt?.TrySetResult(MissionResult.Fail(MissionFailReason.Cancelled));
    }

    /// When a window pauses the game, the music waits with the dancer.
    protected override void OnFrame() => AudioSource.Pitch = _attempt is { Task.IsCompleted: false } ? Clock.Scale : 1;

    protected override void OnEnabled() => Runner.Ended += OnRunnerEnded;

    protected override void OnDisabled() => Runner.Ended -= OnRunnerEnded;

    private void OnRunnerEnded(MissionResult result)
    {
        AudioSource.Stop();
        _attempt?.TrySetResult(result);
    }
}

/// The lights and the camera of a dance.
public sealed class DancingLineEnvironmentController : SceneComponent
{
    private const float LastSteps = 0.6f; // seconds

    /// Seconds for which the dancer is shown after the last turn.
    public float CompleteAnimationsDuration { get; init; } = 3;
    public required DancingLineTrackBuilder Builder { get; init; }
    public required VirtualCamera FreeLook { get; init; }
    public required DancingLineRunner Runner { get; init; }

    /// The place where the camera stays when the dancer leaves the stage.
    public required Transform RunnerAnchorForCamera { get; init; }

    public void Reset()
    {
        Builder.PutOut();
        FreeLook.Follow = Runner.View;
        FreeLook.Snap();
    }

    /// Lets the dancer run on a few steps, and then bow.
    public async Task PlayCompleteAsync(CancellationToken token)
    {
        RunnerAnchorForCamera.Position = Runner.View.Position;
        FreeLook.Follow = RunnerAnchorForCamera;
        for (var time = 0f; time < LastSteps && !token.IsCancellationRequested; time += Clock.Delta)
        {
            Runner.MoveForward();
            await Wait.Frame;
        }
        Runner.View.Rotation = Quaternion.Look((FreeLook.Transform.Position - Runner.View.Position).Flat);
        Runner.View.Find<DancerFigure>()?.Bow();
        await Wait.Seconds(CompleteAnimationsDuration - LastSteps).Unless(token);
    }

    /// Cuts the camera to the stage and back, instead of flying there.
    protected override void OnEnabled() => CutCamera();

    protected override void OnGone() => CutCamera();

    private static void CutCamera() => Graphics.MainCamera?.Find<CameraRig>()?.Cut();
}
