namespace Korrin.Missions;

/// Something has to be held, turned or pulled, now. Whoever is too slow tries again.
public sealed record QuickTimeEventStageConfig : AbstractMissionStageConfig
{
    public required QuickTimeEventConfiguration Event { get; init; }
    /// What the hero does meanwhile.
    public AnimatorTriggerInfo? Animation { get; init; }
    public override string StageName => "Quick time event";
}

public sealed class QuickTimeEventStage(QuickTimeEventStageConfig config, BaseMissionStageServicesContainer services, IQuickTimeEventFactory events)
    : AbstractMissionStage<QuickTimeEventStageConfig>(config, services)
{
    /// Seconds in which the button goes and one breathes.
    private const float BeforeNextTry = 1.2f;
    /// Seconds without a press after which the hand is at rest, and for which that is waited for: the same button skips what comes next.
    private const float Rest = 0.7f, MostRest = 3;
    private const string Button = "Interaction";

    private readonly CoroutineContainer _nextTry = new();
    private IQuickTimeEvent? _event;

    protected override void OnEnter()
    {
        if (Config.Objective is { } objective) Services.UiNotificationsService.ShowNotificationAsync(objective.ToString()!, default, 2).Forget();
        Player?.Movement.StopMove();
        Player?.Input.SetActiveInput(false);
        _event = events.Create(Config.Event);
        _event.OnComplete += Complete;
        _event.OnFailed += TryAgain;
        Begin();
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _nextTry.Stop();
        _event?.Stop();
        _event?.Dispose();
        _event = null;
        Player?.Animator.InterruptToIdle();
        Player?.Input.SetActiveInput(true);
    }

    private void Begin()
    {
        if (Config.Animation is { } animation) Player?.Animator.SetTrigger(animation);
        _event!.Start();
    }

    private void Complete() => _nextTry.Start(GoOnAtRest());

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
