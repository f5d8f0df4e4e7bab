using Korrin.Session.Tutorial;
using Korrin.UI;

namespace Korrin.Missions.Campaign;

/// The first swing: how much the game slows down while the player looks for the button, and what is shown.
public sealed record WebIntroTutorialConfig
{
    /// The hero's first jump. The skill signals when the button has to be held and when it has to be released.
    public required ActiveSkillModel JumpSkill { get; init; }

    /// The hero's animation for testing the thread before the first swing.
    public AnimatorTriggerInfo? TutorialAnimation { get; init; }

    /// The point in whose direction the hero jumps.
    public required SpawnPointId Ahead { get; init; }

    /// Real seconds for slowing down, and for returning to normal speed.
    public float TimeFreezeDuration { get; init; } = 0.25f;
    public float TimeUnfreezeDuration { get; init; } = 0.2f;
    public string ButtonAction { get; init; } = "WebSwing";
    public bool ApplyFirstBlockingTutorialDuration { get; init; }
    public bool ApplySecondBlockingTutorialDuration { get; init; }
    public float TapTutorialTimeScale { get; init; } = 0.05f;

    /// The music for the first flight, which starts after the release of the thread.
    public MusicThemeId MusicThemeOnComplete { get; init; } = new("Flight");
}

public sealed record WebIntroTutorialPhaseConfig(WebIntroTutorialConfig WebIntro) : IPhaseConfig;

/// Teaches the first swing. The hero jumps; at the top of the jump the game slows down until the player holds the button, and during the
/// upswing until the player releases it.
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

    /// Real seconds of one jump after which the game continues by itself, because the player may be away.
    private const float LongestLessonSeconds = 20;

    /// Metres a second: the vertical speed at the top of the jump, and the upward speed at which releasing the button is worth it.
    private const float Top = 2;
    private const float Upswing = 5;

    /// Seconds within which the thread must be attached and the swing must have come up again.
    private const float Swing = 8;
    private const int Leaps = 3;

    /// Seconds for darkening the screen before another try, and for lighting it again.
    private const float Back = 0.3f;

    /// Seconds from the release to the music, and seconds on the ground until the music ends.
    private const float Upbeat = 3;
    private const float Landed = 4;

    private readonly CoroutineContainer _lesson = new();
    private readonly SwingLessonPopupViewModel _popup = windowProvider.GetPopup<SwingLessonPopupViewModel>(asSingle: true);
    private IUnit? _hero;
    private bool _hasLeapt;
    private bool _isSlow;
    private bool _wasHeld;

    /// Real seconds for which this jump has been slowed down.
    private float _waited;

    private WebIntroTutorialConfig Lesson => Config.WebIntro;

    /// Whether the player holds the button. With the tap control one press counts both as holding and as releasing.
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
        // A step, an attack or a dodge would spoil the jump.
        _hero?.Input.Hold(this, InputHold.Controls);
        _hero?.Movement.StopMove();
        inputManager.States.OnSetState += PassOn;
        _lesson.Start(Teach());
    }

    protected override void OnExit()
    {
        _lesson.Stop();
        inputManager.States.OnSetState -= PassOn;
        _hero?.Input.Release(this);
        if (_isSlow)
            timeScaleService.ResetTimeScale();
        SetShown(false);
        LetGoOfThread();
    }

    /// Passes on only the button that the lesson teaches, from the jump on. While the game stands still, it may only be let go.
    private void PassOn(string action, ButtonState state, float duration)
    {
        if (Clock.Scale == 0 && state != ButtonState.Release)
            return;
        if (_hasLeapt && action == Lesson.ButtonAction && _hero is { IsExist: true } hero)
            hero.CombatManager.SkillTaskManager?.HandleEvent(action, state, duration);
    }

    /// Hides the thread from the test animation, in case that was interrupted.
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
            FaceAhead(); // the hero may have turned back to the speaker, and the camera too
            hero.CombatManager.SkillTaskManager!.StartSkill(hero.CombatManager.ActiveSkills!.Add(Lesson.JumpSkill), ButtonState.None, []);
            _hasLeapt = true;
            yield return Wait.Seconds(0.3f);
            while (!hero.State.IsOnGround && hero.Body.Velocity.Y > Top)
                yield return Wait.Frame;

            signals.Fire(new WebSwingTutorialSignal(TutorialState.ShowHold));
            yield return Wait.For(SwingUp(hero, way));
            signals.Fire(new WebSwingTutorialSignal(TutorialState.CompleteHold));
            if (hero.State.IsOnGround)
                continue; // the thread found no hold

            if (!features.IsWebSwingOnTapEnabled)
            {
                signals.Fire(new WebSwingTutorialSignal(TutorialState.ShowRelease));
                yield return Wait.For(Hold(0.86f, () => !IsHolding));
                if (IsHolding)
                    // Otherwise the hero would swing on, far beyond the landing place.
                    inputManager.States.GetActionState(Lesson.ButtonAction).LetGo();
                Routines.Start(Sing(hero)); // the song is longer than the lesson
            }
            signals.Fire(new WebSwingTutorialSignal(TutorialState.CompleteRelease));
            break;

            // The hero jumps in the direction of the body, and swings in the direction of the camera.
            void FaceAhead()
            {
                hero.Body.Transform.Rotation = Quaternion.Look(way);
                cameraManager.PlayerCamera?.SetLookDirection(way, isForce: false);
            }
        }
        signals.Fire(new WebSwingTutorialSignal(TutorialState.Complete));
        Complete();
    }

    /// Runs the upswing. If the player releases the button before the thread has carried the hero, the lesson asks once more to hold it.
    private Routine SwingUp(IUnit hero, Vector3 way)
    {
        var hasSunk = false;
        for (var swung = 0f; swung < Swing && !hero.State.IsOnGround && !IsUp(); swung += Clock.Delta)
        {
            if (!IsHolding)
            {
                yield return Wait.For(Hold(0.08f, () => IsHolding));
                // The hero swings forwards even if the player has turned the camera meanwhile.
                cameraManager.PlayerCamera?.SetLookDirection(way, isForce: false);
            }
            yield return Wait.Frame;
            // An early release also throws the hero up a little. Only an upward movement after a downward one on the thread counts as a
            // swing.
            hasSunk = IsHolding && IsOnThread(hero) && (hasSunk || hero.Body.Velocity.Y < -Top);
        }

        bool IsUp() => hasSunk && hero.Body.Velocity.Y >= Upswing;
    }

    private static bool IsOnThread(IUnit hero) =>
        hero.HasAttribute(UnitAttributesUtility.WebSwinging) && !hero.HasAttribute(UnitAttributesUtility.PlayingWebJumpAnimation);

    /// Takes the hero back to the start, because farther on there are fewer places for the thread.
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

    /// Slows the game down until the player has done the step. The screen shows the hero's place on the arc of a pendulum.
    private Routine Hold(float way, Func<bool> isDone)
    {
        _popup.Way.Value = way;
        _popup.IsLettingGo.Value = way > 0.5f;
        if (isDone() || _waited >= LongestLessonSeconds)
            yield break;
        SetShown(true);
        timeScaleService.SetTimeScale(Lesson.TimeFreezeDuration, SlowTimeScale, isDone);
        for (; _waited < LongestLessonSeconds && !isDone(); _waited += Clock.UnslowedDelta)
            yield return Wait.Frame;
        SetShown(false);
        timeScaleService.ResetTimeScale(Lesson.TimeUnfreezeDuration);
    }

    /// Shows the lesson and hides everything else on the screen, or the other way round.
    private void SetShown(bool isShown)
    {
        if (_isSlow == isShown)
            return;
        _isSlow = isShown;
        (isShown ? _popup.Show : _popup.Hide).Execute(null);
        MissionScreensUtility.SetActive(windowProvider, !isShown);
    }
}
