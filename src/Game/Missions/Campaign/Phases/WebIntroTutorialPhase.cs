using Korrin.Session.Tutorial;
using Korrin.UI;

namespace Korrin.Missions.Campaign;

/// The first swing: how slow time gets while the player looks for the button, and what is shown.
public sealed record WebIntroTutorialConfig
{
    /// The hero's first leap, a skill that tells when to hold and when to let go.
    public required ActiveSkillModel JumpSkill { get; init; }

    /// How the hero tries a thread before he trusts it.
    public AnimatorTriggerInfo? TutorialAnimation { get; init; }

    /// The point to which the way leads.
    public required SpawnPointId Ahead { get; init; }

    /// Real seconds in which time slows down and comes back.
    public float TimeFreezeDuration { get; init; } = 0.25f;
    public float TimeUnfreezeDuration { get; init; } = 0.2f;
    public string ButtonAction { get; init; } = "WebSwing";
    public bool ApplyFirstBlockingTutorialDuration { get; init; }
    public bool ApplySecondBlockingTutorialDuration { get; init; }
    public float TapTutorialTimeScale { get; init; } = 0.05f;

    /// The music of the first flight, once the thread is let go.
    public MusicThemeId MusicThemeOnComplete { get; init; } = new("Flight");
}

public sealed record WebIntroTutorialPhaseConfig(WebIntroTutorialConfig WebIntro) : IPhaseConfig;

/// Teaches the first swing: off the ground with a leap; at its top time
/// waits until the button is held, and in the upswing until it is let go.
public sealed class WebIntroTutorialPhase(
    WebIntroTutorialPhaseConfig config,
    IPlayerProvider playerProvider,
    ISignalObserver signals,
    ITimeScaleService timeScaleService,
    IWindowProvider windowProvider,
    IGameSettingsConfiguration settings,
    IGameFeaturesConfiguration features,
    ISpawnPointsProvider spawnPoints,
    ICameraManager cameraManager,
    IMusicDirector musicDirector,
    IFadePopupService fade,
    IPlayerRepositioningService repositioning,
    IInputManager inputManager
) : FunctionPhase<WebIntroTutorialPhaseConfig>(config)
{
    private const float FreezeTimeScale = 0.001f;
    private const float BlockingShare = 0.55f;

    /// Real seconds in one leap after which time goes on for somebody who has gone for tea.
    private const float Patience = 20;

    /// Metres a second: at the top of the leap, and where it pays to let go.
    private const float Top = 2;
    private const float Upswing = 5;

    /// Seconds within which a thread has caught and a swing has come up again.
    private const float Swing = 8;
    private const int Leaps = 3;

    /// Seconds in which it gets dark before another try, and light again.
    private const float Back = 0.3f;

    /// Seconds from letting go to the music, and on the ground until it is over.
    private const float Upbeat = 3;
    private const float Landed = 4;

    private readonly CoroutineContainer _lesson = new();
    private readonly SwingLessonPopupViewModel _popup = windowProvider.GetPopup<SwingLessonPopupViewModel>(asSingle: true);
    private IUnit? _hero;
    private bool _hasLeapt;
    private bool _isSlow;
    private bool _wasHeld;

    /// Real seconds for which this leap has stood still.
    private float _waited;

    private WebIntroTutorialConfig Lesson => Config.WebIntro;

    /// Whether the player holds the button. Where a tap is enough, one press counts as holding and as letting go.
    private bool IsHolding =>
        (_wasHeld |= Input.Action(Lesson.ButtonAction).IsDown)
        && (features.IsWebSwingOnTapEnabled || Input.Action(Lesson.ButtonAction).IsDown);

    private float SlowTimeScale =>
        features.IsWebSwingOnTapEnabled ? Lesson.TapTutorialTimeScale
        : Lesson.ApplyFirstBlockingTutorialDuration ? BlockingShare / settings.FirstBlockingTutorialDuration
        : Lesson.ApplySecondBlockingTutorialDuration ? BlockingShare / settings.SecondBlockingTutorialDuration
        : FreezeTimeScale;

    protected override void OnEnter()
    {
        _hero = playerProvider.Unit;
        TieHands(true);
        inputManager.States.OnSetState += PassOn;
        _lesson.Start(Teach());
    }

    protected override void OnExit()
    {
        _lesson.Stop();
        inputManager.States.OnSetState -= PassOn;
        TieHands(false);
        if (_isSlow)
            timeScaleService.ResetTimeScale();
        SetShown(false);
        LetGoOfThread();
    }

    /// Takes stick and buttons from the player: a step, a blow or a dodge would spoil the leap.
    private void TieHands(bool isTied)
    {
        if (_hero is not { IsExist: true } hero)
            return;
        hero.State.DisableMovementInput = hero.State.DisableSkillInput = isTied || !hero.Input.IsActive;
        if (isTied)
            hero.Movement.StopMove();
    }

    /// Lets the one button through that the lesson is about, from the leap on.
    private void PassOn(string action, ButtonState state, float duration)
    {
        if (_hasLeapt && action == Lesson.ButtonAction && _hero is { IsExist: true } hero)
            hero.CombatManager.SkillTaskManager?.HandleEvent(action, state, duration);
    }

    /// The thread of the first trial, if the clip was cut short.
    private void LetGoOfThread() => (playerProvider.Unit?.Animator as UnitAnimator)?.WebHide();

    private Routine Teach()
    {
        signals.Fire(new WebSwingTutorialSignal(TutorialState.Start));
        var start = playerProvider.Unit?.Body.Position ?? default;
        for (var leap = 0; leap < Leaps && playerProvider.Unit is { IsExist: true } hero; leap++)
        {
            if (leap > 0)
                yield return Wait.For(GoBack(start));
            _waited = 0;
            _hasLeapt = false;
            var way = (spawnPoints.Get(Lesson.Ahead).Position - hero.Body.Position).Flat.Normalized;
            FaceAhead();
            if (leap == 0 && Lesson.TutorialAnimation is { } animation)
            {
                hero.Animator.HandleAction();
                yield return Wait.For(hero.StartTrigger(animation));
                LetGoOfThread();
            }
            FaceAhead(); // meanwhile he may have turned back to whom he talked with, and the picture to who stands beside him
            hero.CombatManager.SkillTaskManager!.StartSkill(hero.CombatManager.ActiveSkills!.Add(Lesson.JumpSkill), ButtonState.None, []);
            _hasLeapt = true;
            yield return Wait.Seconds(0.3f);
            while (!hero.State.IsOnGround && hero.Body.Velocity.Y > Top)
                yield return Wait.Frame;

            signals.Fire(new WebSwingTutorialSignal(TutorialState.ShowHold));
            yield return Wait.For(SwingUp(hero, way));
            signals.Fire(new WebSwingTutorialSignal(TutorialState.CompleteHold));
            if (hero.State.IsOnGround)
                continue; // there was nothing to hang on

            if (!features.IsWebSwingOnTapEnabled)
            {
                signals.Fire(new WebSwingTutorialSignal(TutorialState.ShowRelease));
                yield return Wait.For(Hold(0.86f, () => !IsHolding));
                if (IsHolding)
                    inputManager.States.GetActionState(Lesson.ButtonAction).LetGo(); // else he would swing on, far past where he is to land
                Routines.Start(Sing(hero)); // the song is longer than the lesson
            }
            signals.Fire(new WebSwingTutorialSignal(TutorialState.CompleteRelease));
            break;

            // He leaps to where he faces, and swings to where the picture looks.
            void FaceAhead()
            {
                hero.Body.Transform.Rotation = Quaternion.Look(way);
                cameraManager.PlayerCamera?.SetLookDirection(way, isForce: false);
            }
        }
        signals.Fire(new WebSwingTutorialSignal(TutorialState.Complete));
        Complete();
    }

    /// Swings up. A player who lets go before the thread has carried them is asked to hold once more.
    private Routine SwingUp(IUnit hero, Vector3 way)
    {
        var hasSunk = false;
        for (var swung = 0f; swung < Swing && !hero.State.IsOnGround && !IsUp(); swung += Clock.Delta)
        {
            if (!IsHolding)
            {
                yield return Wait.For(Hold(0.08f, () => IsHolding));
                // Whoever has looked round meanwhile swings ahead all the same.
                cameraManager.PlayerCamera?.SetLookDirection(way, isForce: false);
            }
            yield return Wait.Frame;
            // Whoever lets go at once is thrown up a little, too: only what comes after a way down on the thread is a swing.
            hasSunk = IsHolding && IsOnThread(hero) && (hasSunk || hero.Body.Velocity.Y < -Top);
        }

        bool IsUp() => hasSunk && hero.Body.Velocity.Y >= Upswing;
    }

    private static bool IsOnThread(IUnit hero) =>
        hero.HasAttribute(UnitAttributesUtility.WebSwinging) && !hero.HasAttribute(UnitAttributesUtility.PlayingWebJumpAnimation);

    /// Takes the hero back to the start: farther on there is less to hang on.
    private Task GoBack(Vector3 start)
    {
        var way = (spawnPoints.Get(Lesson.Ahead).Position - start).Flat;
        var place = new PositionConfig { Position = start, Rotation = Quaternion.Look(way) };
        return fade.HideBehindAsync(Back, () => repositioning.MoveToPositionAsync(place, alignCamera: true));
    }

    private Routine Sing(IUnit hero)
    {
        yield return Wait.Seconds(Upbeat);
        if (!hero.IsExist || hero.State.IsOnGround)
            yield break;
        using var song = musicDirector.PushOverride(
            nameof(WebIntroTutorialPhase),
            MusicOverridePriority.Custom,
            new MusicProfileConfig
            {
                ExplorationThemeId = Lesson.MusicThemeOnComplete,
                NightExplorationThemeId = Lesson.MusicThemeOnComplete,
            }
        );
        for (var stood = 0f; hero.IsExist && stood < Landed; stood = hero.State.IsOnGround ? stood + Clock.Delta : 0)
            yield return Wait.Frame;
    }

    /// Lets time stand nearly still until the player has done it. The screen shows where on the way of a pendulum the hero is.
    private Routine Hold(float way, Func<bool> isDone)
    {
        _popup.Way.Value = way;
        _popup.IsLettingGo.Value = way > 0.5f;
        if (isDone() || _waited >= Patience)
            yield break;
        SetShown(true);
        timeScaleService.SetTimeScale(Lesson.TimeFreezeDuration, SlowTimeScale, isDone);
        for (; _waited < Patience && !isDone(); _waited += Clock.RealDelta)
            yield return Wait.Frame;
        SetShown(false);
        timeScaleService.ResetTimeScale(Lesson.TimeUnfreezeDuration);
    }

    /// Gives the screen to the lesson alone, or back.
    private void SetShown(bool isShown)
    {
        if (_isSlow == isShown)
            return;
        _isSlow = isShown;
        (isShown ? _popup.Show : _popup.Hide).Execute(null);
        MissionScreensUtility.SetActive(windowProvider, !isShown);
    }
}
