namespace Korrin.Missions;

/// The player has to hold, turn or pull something in time. After a failure there is another try.
public sealed record QuickTimeEventStageConfig : AbstractMissionStageConfig
{
    public required QuickTimeEventConfiguration Event { get; init; }

    /// The hero's animation during the event.
    public AnimatorTriggerInfo? Animation { get; init; }

    /// A cutscene that follows the event's progress; null shows the hero.
    public GameObjectAssetId? CutsceneId { get; init; }
    public override string StageName => "Quick time event";
}

public sealed class QuickTimeEventStage(
    QuickTimeEventStageConfig config,
    BaseMissionStageServicesContainer services,
    IQuickTimeEventFactory events,
    IPopupProvider popupProvider,
    Container container
) : AbstractMissionStage<QuickTimeEventStageConfig>(config, services)
{
    /// Seconds without a button before the next try.
    private const float BeforeNextTry = 1.2f;

    /// Seconds without a press that are needed before the next stage, and the most that is waited for them: the same button skips the next
    /// scene.
    private const float Rest = 0.7f;
    private const float MostRest = 3;
    private const string Button = "Interaction";

    /// The share at which a cutscene stops until the event is complete: at its end it would be over.
    private const float AlmostAll = 0.999f;

    private readonly CoroutineContainer _nextTry = new();
    private readonly CoroutineContainer _turning = new();
    private AbstractCutscene? _cutscene;
    private IQuickTimeEvent? _event;
    private QuickTimeEventsPopupViewModel? _popup;

    protected override void OnEnter()
    {
        if (Config.Objective is { } objective)
        {
            Services.UiNotificationsService.ShowNotificationAsync(objective.ToString()!, default, 2).Forget();
            RegisterObjective(new ProgressionObjective(Services.ActivityType, _ => "", new(objective)) { IsVisible = true });
        }
        HoldPlayer();
        _event = events.Create(Config.Event);
        _event.OnComplete += Complete;
        _event.OnFailed += TryAgain;
        _popup = popupProvider.Get<QuickTimeEventsPopupViewModel>(asSingle: true);
        _popup.Leave.AddListener(Leave);
        _popup.CanLeave.Value = true;
        if (Config.CutsceneId is { } cutscene)
            Show(cutscene);
        Begin();
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _popup?.CanLeave.Value = false;
        _popup?.Leave.RemoveListener(Leave);
        _nextTry.Stop();
        _event?.Stop();
        _event?.Dispose();
        _event = null;
        Hide();
        Player?.Animator.InterruptToIdle();
    }

    private void Begin()
    {
        if (Config.Animation is { } animation)
            Player?.Animator.SetTrigger(animation);
        _event!.Start();
    }

    private void Show(GameObjectAssetId cutsceneId)
    {
        var shown = Services.GameObjectFactory.Instantiate(Services.AssetDatabase.GetGameObject(cutsceneId));
        if (!Config.PositionId.IsNone())
            shown.Transform.Apply(Positions.Get(Config.PositionId));
        MissionScreensUtility.SetActive(Services.WindowProvider, false);
        _cutscene = shown.Get<AbstractCutscene>();
        _cutscene.Prepare(container);
        _cutscene.Rebind();
        _cutscene.Play();
        _turning.Start(Turn(_cutscene.Director));
    }

    private Routine Turn(TimelinePlayer film)
    {
        for (film.Speed = 0; ; film.Time = film.Length * AlmostAll * _event!.Progress.CurrentValue)
            yield return Wait.Frame;
    }

    private void Hide()
    {
        if (_cutscene is not { } shown)
            return;
        _cutscene = null;
        _turning.Stop();
        shown.Stop();
        Services.GameObjectFactory.Destroy(shown.SceneObject);
        MissionScreensUtility.SetActive(Services.WindowProvider, true);
    }

    private void Leave() => IsStageComplete = true;

    private void Complete()
    {
        _popup!.CanLeave.Value = false; // nothing is left to skip
        _turning.Stop();
        _nextTry.Start(GoOnAtRest());
    }

    private Routine GoOnAtRest()
    {
        for (float time = 0, quiet = 0; quiet < Rest && time < MostRest; time += Clock.Delta)
        {
            quiet = Input.Action(Button).IsPressed ? 0 : quiet + Clock.Delta;
            yield return Wait.Frame;
        }
        IsStageComplete = true;
    }

    private void TryAgain() => _nextTry.Start(CoroutineExtention.WaitAndStart(BeforeNextTry, Begin));
}
