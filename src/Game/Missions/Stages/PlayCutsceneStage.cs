/*
 * Plays a cutscene prefab as one stage of a mission. OnEnter holds the player, hides the mission
 * screens and starts Play without waiting for it, so the stage and the cutscene can end at
 * different times. Either the timer or the end of Play completes the stage. End destroys the scene
 * object, called by OnExit, by OnDestroyAsync or, when the cutscene outlives the stage, by Play
 * itself.
 */
namespace Korrin.Missions;

/// A cutscene that the player watches.
public sealed record PlayCutsceneConfig : AbstractMissionStageConfig
{
    public required GameObjectAssetId CutsceneId { get; init; }

    /// Seconds after which the mission continues while the cutscene still plays, where 0 means at once; null waits for its end.
    public float? TimeUntilMissionCompletion { get; init; }

    /// Whether the screen becomes dark at the end. The next stage then has to light it, after moving the player.
    public bool EndsDark { get; init; }
    public override bool AsksNothing => true;
    public override string StageName => $"Play cutscene ({CutsceneId})";
}

public sealed class PlayCutsceneStage(PlayCutsceneConfig config, BaseMissionStageServicesContainer services)
    : AbstractMissionStage<PlayCutsceneConfig>(config, services)
{
    /// Seconds before the end at which the screen begins to darken.
    private const float Dusk = 0.45f;

    private readonly CancellationTokenSource _end = new();
    private readonly CoroutineContainer _timer = new();
    private SceneObject? _shown;
    /// <summary>
    /// Tells Play that OnExit has already run, so that removing the finished cutscene falls to
    /// Play.
    /// </summary>
    private bool _isLeft;
    private bool _isDark;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override void OnEnter()
    {
        HoldPlayer();
        MissionScreensUtility.SetActive(Services.WindowProvider, false);
        Play().Forget();
        if (Config.TimeUntilMissionCompletion is { } seconds)
            _timer.Start(CoroutineExtention.WaitAndStart(seconds, () => IsStageComplete = true));
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        // Without this, a stage left early would still be marked complete when the seconds run
        // out.
        _timer.Stop();
        _isLeft = true;
        // With 5 seconds set for a cutscene of 12, a success at 5 lets it play on and Play removes
        // it later. Without a time, or after another response, it ends here.
        if (Config.TimeUntilMissionCompletion is null || response != MissionStageProgressResponse.Success)
            End();
        // After a success the next stage lights the screen. Otherwise no such stage follows, and
        // the screen would stay dark.
        if (_isDark && response != MissionStageProgressResponse.Success)
            Services.FadePopupService.HideAsync().Forget();
        MissionScreensUtility.SetActive(Services.WindowProvider, true);
    }

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        End();
        return Task.CompletedTask;
    }

    /// Plays the cutscene. If it does not exist, the mission continues.
    private async Task Play()
    {
        try
        {
            var template = Services.AssetDatabase.GetGameObject(Config.CutsceneId);
            _shown = Services.GameObjectFactory.Instantiate(template);
            if (!Config.PositionId.IsNone())
                _shown.Transform.Apply(Positions.Get(Config.PositionId));
            if (_shown.Find<ICutscene>() is { } cutscene)
                await Play(cutscene);
            else
                DevLogs.LogWarning($"Cutscene prefab {Config.CutsceneId} does not contain ICutscene component.");
        }
        finally
        {
            // Stands in the finally block so that a missing prefab or an exception also lets the
            // mission go on.
            IsStageComplete = true;
            if (_isLeft)
                End();
        }
    }

    private async Task Play(ICutscene cutscene)
    {
        var isOver = false;
        // Started before the playback is awaited, because it has to watch the film while it runs.
        // A film of 10 seconds begins to darken after 9.55.
        var dusk = Config.EndsDark ? Darken() : Task.CompletedTask;
        await Services.CutsceneManager.PrepareAndPlayCutscene(cutscene, _end.Token);
        // Releases Darken when the cutscene has no film to watch or stops before the last 0.45
        // seconds; otherwise the next await would not return.
        isOver = true;
        await dusk;

        async Task Darken()
        {
            await Wait.Until(() => isOver || cutscene is AbstractCutscene { Director: var film } && film.Time > film.Length - Dusk);
            if (_end.IsCancellationRequested)
                return;
            _isDark = true;
            await Services.FadePopupService.ShowAsync(0);
        }
    }

    private void End()
    {
        _end.Cancel();
        if (_shown is not { IsAlive: true } shown)
            return;
        // Cleared before the object is stopped and destroyed, so a repeated call returns above.
        _shown = null;
        shown.Find<ICutscene>()?.Stop();
        Services.GameObjectFactory.Destroy(shown);
    }
}
