using Korrin.UI;

namespace Korrin.Missions;

/// Rings in the air that have to be passed in order. The screen shows how many are done; the next one has an effect and a mark.
public sealed class RingCourse(
    IGameObjectFactory gameObjectFactory,
    IViewportIndicatorsService indicators,
    IPointOfInterestVisibilityService otherMarks,
    IWindowProvider windowProvider,
    EffectsPoolsManger effects,
    ISoundsManager sounds
)
{
    private const string MarkId = "RingCourse";

    /// Metres from the start to the first ring.
    private const float RunUp = 8;

    /// The number of rings that are visible at once in a race of several laps: otherwise the second would overlap with the first.
    private const int SeenOfLaps = 6;

    private readonly List<RaceCheckpointController> _rings = [];
    private readonly ChallengePopupViewModel _popup = windowProvider.GetPopup<ChallengePopupViewModel>(asSingle: true);
    private RingCourseLook _look = new();
    private Action? _startOver;
    private EffectPoolableElement? _effect;
    private int _passed;
    private int _seen;

    public event Action<int>? OnPassed;
    public event Action? OnDone;

    public int Count => _rings.Count;

    /// The start, in front of the first ring.
    public Place Start => new(_rings[0].Transform.Position - _rings[0].Transform.Forward * RunUp, _rings[0].Transform.Rotation);

    public Vector3? Next => _passed < _rings.Count ? _rings[_passed].Transform.Position : null;

    public void Prepare(SceneObject ring, IEnumerable<Place> lap, RingCourseLook look, int laps = 1)
    {
        _look = look;
        _seen = laps > 1 ? SeenOfLaps : int.MaxValue;
        foreach (var place in Enumerable.Repeat(lap, laps).SelectMany(places => places))
        {
            var made = gameObjectFactory.Instantiate(ring, place.Position, place.Rotation).Get<RaceCheckpointController>();
            made.SceneObject.IsActive = true;
            made.SetState(_rings.Count < _seen ? CheckpointState.Waiting : CheckpointState.Collected);
            made.OnPlayerTrigger += Pass;
            _rings.Add(made);
        }
        _passed = 0;
        _popup.IsRestartButtonEnabled.Value = false;
    }

    /// Starts the course. The button for another try calls `startOver`.
    public void Enter(Action startOver)
    {
        if (_startOver is null)
            otherMarks.HideAll();
        _popup.RestartButtonClicked.AddListener(_startOver = startOver);
        _popup.IsRestartButtonEnabled.Value = true;
        _popup.MakeVisible.Execute();
        LightNext();
    }

    public void Clear()
    {
        if (_startOver is not null)
            otherMarks.ShowAll();
        TakeButtonAway();
        _startOver = null;
        _popup.MakeInvisible.Execute();
        indicators.RemoveIndicator(MarkId);
        if (_effect is { } effect)
            effects.ReturnElement(effect, _look.ActiveWaypointEffectId!);
        _effect = null;
        foreach (var ring in _rings)
            if (ring.IsAlive)
                gameObjectFactory.Destroy(ring.SceneObject);
        _rings.Clear();
    }

    /// Ends the offer of another try, for example after a victory.
    private void TakeButtonAway()
    {
        if (_startOver is { } startOver)
            _popup.RestartButtonClicked.RemoveListener(startOver);
        _popup.IsRestartButtonEnabled.Value = false;
    }

    private void LightNext()
    {
        _popup.UpdateDetails.Execute(_look.ProgressLocalizationId.ToString()!, _passed, _rings.Count);
        if (_passed >= _rings.Count)
            return;
        var next = _rings[_passed];
        next.SetState(CheckpointState.ReadyToCollect);
        for (var i = _passed + 1; i < _rings.Count && i - _passed < _seen; i++)
            _rings[i].SetState(i == _passed + 1 ? CheckpointState.Next : CheckpointState.Waiting);
        indicators.AddIndicatorOnTransform(next.Transform, MarkId, IndicatorType.ChallengeMissionIndicator);
        if (_look.ActiveWaypointEffectId is not { } id)
            return;
        _effect ??= effects.RetrieveElement<EffectPoolableElement>(id);
        _effect?.Transform.Place = next.Transform.Place;
    }

    private void Pass(RaceCheckpointController ring)
    {
        if (ring.State != CheckpointState.ReadyToCollect)
            return;
        ring.SetState(CheckpointState.Collected);
        _passed++;
        var isLast = _passed == _rings.Count;
        if (isLast)
            TakeButtonAway();
        sounds.Play((isLast ? _look.FinishMusicTag : _look.RingCollectMusicTag).ToString()!);
        HapticPlayback.PlayPreset(_look.RingCollectHapticPreset);
        LightNext();
        OnPassed?.Invoke(_passed);
        if (isLast)
            OnDone?.Invoke();
    }
}

/// The texts and effects of the rings.
public sealed record RingCourseLook
{
    /// The text for the number of completed rings.
    public LocalizationId ProgressLocalizationId { get; init; } = new("challenge/Rings");
    public EffectId? ActiveWaypointEffectId { get; init; }
    public SoundId RingCollectMusicTag { get; init; } = new("NotePick");
    public SoundId FinishMusicTag { get; init; } = new("ObjectiveDone");
    public HapticPresetType RingCollectHapticPreset { get; init; } = HapticPresetType.LightImpact;
}
