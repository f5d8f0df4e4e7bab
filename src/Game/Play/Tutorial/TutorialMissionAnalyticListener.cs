/*
 * Measures two stretches of the swing lesson and sends each to analytics once it is over. A Start
 * signal begins the lesson's time; Complete reports it and starts the journey. From then on,
 * attribute changes, the swing skill and the button feed one JourneyToMissionState, until the
 * player's unit is in battle and the journey is reported. The journey, the traveller and the skill
 * are set in BeginJourney and cleared together in EndJourney, which also removes the handlers from
 * the unit and the skill.
 */
namespace Korrin.Session.Tutorial;

/// Reports how long the player took to learn to swing, and how the player then travelled to the first fight.
public sealed class TutorialMissionAnalyticListener(
    ISignalObservable signalObservable,
    IPlayerProvider playerProvider,
    IInputManager inputManager,
    ICampaignLevelProvider campaignLevelProvider
) : IInitialize, IDisposable
{
    private const string WebSwingButtonAction = "WebSwing";
    private const string WebSwingFamilyKey = "WebSwing";

    /// <summary>
    /// Set between Start and Complete only, so a Complete without a Start reports nothing.
    /// </summary>
    private BlockingTutorialMissionState? _webSwingTutorialState;
    private JourneyToMissionState? _journeyToMission;
    private IUnit? _traveller;
    private IActiveSkill? _webSwing;

    public void Initialize()
    {
        signalObservable.Subscribe<WebSwingTutorialSignal>(HandleTutorialSignal);
        inputManager.States.GetActionState(WebSwingButtonAction).OnSetState += SetWebSwingButtonState;
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<WebSwingTutorialSignal>(HandleTutorialSignal);
        inputManager.States.GetActionState(WebSwingButtonAction).OnSetState -= SetWebSwingButtonState;
        EndJourney();
    }

    /// <summary>
    /// A second Start replaces the state and so restarts the time. States other than Start and
    /// Complete change nothing here.
    /// </summary>
    private void HandleTutorialSignal(WebSwingTutorialSignal signal)
    {
        if (signal.State == TutorialState.Start)
            _webSwingTutorialState = new(campaignLevelProvider.CurrentLevel);
        if (signal.State != TutorialState.Complete || _webSwingTutorialState is not { } learning)
            return;
        learning.Complete();
        Analytics.WebSwingTutorialCompleted(learning.AnalyticArguments);
        _webSwingTutorialState = null;
        BeginJourney();
    }

    /// <summary>
    /// An earlier journey is ended first, or its handlers would stay on the old unit. Without a
    /// player's unit no journey begins.
    /// </summary>
    private void BeginJourney()
    {
        EndJourney();
        if (playerProvider.Unit is not { } player)
            return;
        // The journey and the traveller are set before the handlers are attached, because the
        // handlers use both without a null check.
        _journeyToMission = new();
        _traveller = player;
        player.State.Attributes.OnAttributesChanged += PlayerSetAttributes;
        _webSwing = player.CombatManager.ActiveSkills?.AllSkills.FirstOrDefault(skill => skill.Family == WebSwingFamilyKey);
        _webSwing?.SubscribeOnSetStatus(SetWebSwingStatus);
    }

    /// <summary>
    /// May be called when no journey is under way, as Dispose and BeginJourney do. The handlers
    /// come off before the fields that lead to them are cleared.
    /// </summary>
    private void EndJourney()
    {
        _traveller?.State.Attributes.OnAttributesChanged -= PlayerSetAttributes;
        _webSwing?.UnSubscribeOnSetStatus(SetWebSwingStatus);
        _journeyToMission = null;
        _traveller = null;
        _webSwing = null;
    }

    /// <summary>
    /// The button is listened to from Initialize to Dispose, but its states count only during a
    /// journey.
    /// </summary>
    private void SetWebSwingButtonState(string action, ButtonState state, float duration) =>
        _journeyToMission?.SetWebSwingButtonState(state);

    private void SetWebSwingStatus(IActiveSkill skill, SkillStatus status)
    {
        if (status == SkillStatus.Running)
            _journeyToMission!.WebSwingUsed++;
    }

    private void PlayerSetAttributes()
    {
        var journey = _journeyToMission!;
        var player = _traveller!;
        var isOnGround = player.State.IsOnGround;
        var isOnWall = player.HasAttribute(UnitAttributesUtility.WallRunning);
        // Air means neither ground nor wall, so it is never on together with either of them.
        journey.OnGround.Set(isOnGround);
        journey.OnWall.Set(isOnWall);
        journey.InAir.Set(!isOnGround && !isOnWall);
        if (!player.HasAttribute(UnitAttributesUtility.InBattle))
            return;
        // Complete must come before the arguments are read, since it closes the running spans and
        // sets the total. EndJourney then detaches this handler, so a journey is reported once.
        journey.Complete();
        Analytics.JourneyToMissionCompleted(journey.AnalyticArguments);
        EndJourney();
    }
}

/// <summary>
/// Times one lesson from its construction; Duration stays 0 until Complete is called.
/// </summary>
public sealed class BlockingTutorialMissionState(int number)
{
    private readonly double _startTutorialTime = Clock.RealNow;

    /// Real seconds.
    public double Duration { get; private set; }
    public Dictionary<string, object> AnalyticArguments => new() { ["Number"] = number, ["Duration"] = Duration.Milliseconds() };

    public void Complete() => Duration = Clock.RealNow - _startTutorialTime;
}

/// <summary>
/// Collects the counts and times of one journey, which starts when the object is made.
/// </summary>
public sealed class JourneyToMissionState
{
    private readonly double _startJourneyTime = Clock.RealNow;
    private ButtonState _currentWebSwingButtonState;

    public int WebSwingButtonTaps { get; private set; }
    public int WebSwingButtonHolds { get; private set; }
    public int WebSwingUsed { get; set; }

    /// Real seconds.
    public double TotalDuration { get; private set; }
    public Span OnGround { get; } = new();
    public Span OnWall { get; } = new();
    public Span InAir { get; } = new();

    public Dictionary<string, object> AnalyticArguments =>
        new()
        {
            [nameof(WebSwingButtonTaps)] = WebSwingButtonTaps,
            [nameof(WebSwingButtonHolds)] = WebSwingButtonHolds,
            [nameof(WebSwingUsed)] = WebSwingUsed,
            [nameof(TotalDuration)] = TotalDuration.Milliseconds(),
            ["DurationOnGround"] = OnGround.Duration.Milliseconds(),
            ["DurationOnWall"] = OnWall.Duration.Milliseconds(),
            ["DurationInAir"] = InAir.Duration.Milliseconds(),
        };

    /// Counts taps on the button. A release after a long hold is no tap.
    public void SetWebSwingButtonState(ButtonState state)
    {
        // A repeated state is dropped, so a hold told many times counts once. Press, Hold, Release
        // gives one hold and no tap; Press, Release gives one tap.
        if (state == _currentWebSwingButtonState)
            return;
        if (state == ButtonState.Hold)
            WebSwingButtonHolds++;
        if (state == ButtonState.Release && _currentWebSwingButtonState == ButtonState.Press)
            WebSwingButtonTaps++;
        _currentWebSwingButtonState = state;
    }

    public void Complete()
    {
        OnGround.Set(false);
        OnWall.Set(false);
        InAir.Set(false);
        TotalDuration = Clock.RealNow - _startJourneyTime;
    }

    /// Adds up the times for which a state was on.
    public sealed class Span
    {
        private double? _start;

        public double Duration { get; private set; }

        /// <summary>
        /// Repeated calls with the same value do no harm: on at 10, on again at 12 and off at 15
        /// adds 5 seconds. Time still running is missing from Duration until the state goes off.
        /// </summary>
        public void Set(bool isOn)
        {
            if (isOn)
                _start ??= Clock.RealNow;
            else if (_start is { } start)
            {
                Duration = Duration + Clock.RealNow - start;
                _start = null;
            }
        }
    }
}

file static class Seconds
{
    public static float Milliseconds(this double seconds) => (float)(seconds * 1000);
}
