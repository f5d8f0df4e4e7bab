namespace Korrin.World;

/// Runs a dance, one attempt after the other.
public sealed class DancingLineMissionController : SceneComponent
{
    /// The volume of the music before the first attempt, relative to that of the dance.
    private const float WarmUp = 0.35f;

    private SoundShelf _shelf = null!;
    private Task<Sound>? _music;
    private DancingLineLevelConfig? _config;
    private TaskCompletionSource<MissionResult>? _attempt;
    private float _volume;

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
        PlayWarmUp().Forget();
    }

    /// The task completes after the dance and its final animation. `onWon` is called before that animation.
    public async Task<MissionResult> StartMissionAsync(Action? onWon, CancellationToken token)
    {
        if (_config is not { } config)
            return MissionResult.Fail(MissionFailReason.BuildError);
        _attempt = new();
        AudioSource.Stop();
        if (_music is { } music)
            AudioSource.Sound = await music;
        AudioSource.Volume = _volume;
        AudioSource.Loops = false;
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

    private async Task PlayWarmUp()
    {
        _volume = AudioSource.Volume;
        if (_music is not { } music)
            return;
        var sound = await music;
        if (!this.IsAlive || _attempt is not null)
            return;
        AudioSource.Sound = sound;
        AudioSource.Volume = _volume * WarmUp;
        AudioSource.Loops = true;
        AudioSource.Play();
    }

    private void OnRunnerEnded(MissionResult result)
    {
        if (!result.IsSuccess)
            AudioSource.Stop();
        _attempt?.TrySetResult(result);
    }
}

/// The lights and the camera of a dance.
public sealed class DancingLineEnvironmentController : SceneComponent
{
    /// Seconds for which the dancer is shown after the last step.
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

    /// Lets the dancer run off the stage.
    public async Task PlayCompleteAsync(CancellationToken token)
    {
        RunnerAnchorForCamera.Position = Runner.View.Position;
        FreeLook.Follow = RunnerAnchorForCamera;
        for (var time = 0f; time < CompleteAnimationsDuration && !token.IsCancellationRequested; time += Clock.Delta)
        {
            Runner.MoveForward();
            await Wait.Frame;
        }
    }

    /// Cuts the camera to the stage and back, instead of flying there.
    protected override void OnEnabled() => CutCamera();

    protected override void OnGone() => CutCamera();

    private static void CutCamera() => Graphics.MainCamera?.Find<CameraRig>()?.Cut();
}
