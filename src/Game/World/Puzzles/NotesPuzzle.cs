using Korrin.UI;

namespace Korrin.World;

/// A note in the air, collected by touching it.
public sealed class NoteController : SceneComponent
{
    public event Action? OnCollected;

    public required SceneObject View { get; init; }

    [Newtonsoft.Json.JsonIgnore]
    public bool IsCollected { get; private set; }

    public void SetActiveView(bool isActive)
    {
        if (!IsCollected)
            View.IsActive = isActive;
    }

    /// Makes the note visible again.
    public void Appear()
    {
        IsCollected = false;
        View.IsActive = SceneObject.IsActive = true;
    }

    protected override void OnCreated() =>
        Get<Collider>().Entered += other =>
        {
            if (IsCollected || !UnitUtils.TryGetPlayerUnit(other, out _))
                return;
            IsCollected = true;
            SceneObject.IsActive = false;
            OnCollected?.Invoke();
        };
}

/// A line of notes. The offset between them is in metres, and the time for all of them in seconds.
public sealed record CollectNotesPathData(Spline Path, float TimeToCollect = 10, float NoteOffset = 2)
{
    public int Count => (int)(Path.Length / NoteOffset);
}

/// A tune in the air: several lines of notes, one after the other, each with a time limit. If the player is too late, it starts again. The
/// screen shows the notes and seconds left, and a mark leads to the nearest note.
public sealed class CollectNotesPuzzleController : AbstractPuzzleController
{
    /// Seconds between two ticks of the clock, and between two while time is running out.
    private const float Tick = 0.8f;
    private const float HurriedTick = 0.3f;

    /// Seconds for which the last message stays.
    private const float WordSeconds = 3;
    private const string MarkId = "Note";

    private readonly CoroutineContainer _run = new();
    private readonly List<NoteController> _notes = [];
    private ISoundsManager _sounds = null!;
    private ISignalObserver _signals = null!;
    private IUiHintService _hints = null!;
    private IPlayerProvider _player = null!;
    private IViewportIndicatorsService _marks = null!;
    private ChallengePopupViewModel _count = null!;
    private int _collected;
    private int _path;

    public string TickSound { get; init; } = "TimerTick";
    public string TackSound { get; init; } = "ClockTick";
    public SoundId CollectSound { get; init; } = new("NotePick");

    /// The pitch of the first note and of the last.
    public Vector2 PitchRange { get; init; } = new(1, 1);
    public float TimeRunningOutDelay { get; init; } = 3;

    /// The object that starts the tune.
    public required SceneObject AcceptPuzzleView { get; init; }
    public required SceneObject NoteAsset { get; init; }
    public required IReadOnlyList<CollectNotesPathData> PathDataSet { get; init; }
    public override bool IsUnderWay => _run.IsPlaying;

    /// The reward falls where the player is: the last note may hang on a roof, from where the puzzle's usual place is not visible.
    protected override Vector3 DropPosition => _player.Unit?.Body.Position ?? base.DropPosition;

    public void Construct(
        ISoundsManager sounds,
        ISignalObserver signals,
        IUiHintService hints,
        IPlayerProvider player,
        IViewportIndicatorsService marks,
        IWindowProvider windows
    )
    {
        _sounds = sounds;
        _signals = signals;
        _hints = hints;
        _player = player;
        _marks = marks;
        _count = windows.GetPopup<ChallengePopupViewModel>(asSingle: true);
    }

    public void StartPuzzle()
    {
        if (IsSolved || _run.IsPlaying)
            return;
        AcceptPuzzleView.IsActive = false;
        _run.Start(Play());
        _count.MakeVisible.Execute();
    }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        Stop(true);
    }

    public override Vector3 FindNext(Vector3 from) =>
        IsUnderWay ? FindNearest(_notes.Where(note => note.SceneObject.IsActive), from) : AcceptPuzzleView.Transform.Position;

    protected override void Rest() => Stop(false);

    protected override void OnGone()
    {
        EndCount();
        base.OnGone();
    }

    private Routine Play()
    {
        for (_path = 0; _path < PathDataSet.Count; _path++)
        {
            var data = PathDataSet[_path];
            Spawn(data);
            _signals.Fire(new SetActiveChallengeTimerPopupSignal(true, data.TimeToCollect, data.TimeToCollect, new("tune/Left")));
            var left = data.TimeToCollect;
            var nextTick = data.TimeToCollect;
            var isTick = true;
            while (_collected < data.Count)
            {
                if (left <= nextTick)
                {
                    var isHurried = left <= TimeRunningOutDelay;
                    _sounds.Play(isTick ? TickSound : TackSound);
                    if (isHurried)
                        Show(isTick);
                    nextTick = left - (isHurried ? HurriedTick : Tick);
                    isTick = !isTick;
                }
                yield return Wait.Frame;
                left -= Clock.Delta;
                if (left > 0 || _collected == data.Count)
                    continue;
                Stop(true);
                Say("tune/Over");
                yield break;
            }
        }
        Say("tune/Whole");
        CallCompletePuzzle();
    }

    private void Say(string word)
    {
        if (_player.Unit is { } listener)
            _hints.ShowBubbleMessage(listener.Body.Transform, new(word), WordSeconds, Vector3.Zero);
    }

    private void Spawn(CollectNotesPathData data)
    {
        Clear();
        for (var i = 0; i < data.Count; i++)
        {
            if (i == _notes.Count)
            {
                var note = NoteAsset.Copy(Transform).Get<NoteController>();
                note.OnCollected += Collect;
                _notes.Add(note);
            }
            _notes[i].Transform.LocalPosition = data.Path.At(i * data.NoteOffset / data.Path.Length);
            _notes[i].Appear();
        }
        ShowCount();
    }

    private void ShowCount()
    {
        _count.UpdateDetails.Execute("tune/Notes", _collected, PathDataSet[_path].Count);
        var hero = _player.Unit?.Body.Position ?? Transform.Position;
        if (_notes.Where(note => note.SceneObject.IsActive).MinBy(note => Vector3.Distance(note.Transform.Position, hero)) is { } next)
            _marks.AddIndicatorOnTransform(next.Transform, MarkId, IndicatorType.ChallengeMissionIndicator);
    }

    private void Collect()
    {
        _collected++;
        ShowCount();
        var sound = _sounds.GetSoundController(CollectSound);
        sound.Play(Vector3.Zero);
        sound.SetLoop(false);
        sound.SetPitch(float.Lerp(PitchRange.X, PitchRange.Y, (float)_collected / PathDataSet[_path].Count));
    }

    private void Show(bool isShown)
    {
        foreach (var note in _notes)
            note.SetActiveView(isShown);
    }

    private void Clear()
    {
        _collected = 0;
        foreach (var note in _notes)
            note.SceneObject.IsActive = false;
    }

    private void EndCount()
    {
        if (!_run.IsPlaying)
            return;
        _run.Stop();
        _count.MakeInvisible.Execute();
        _marks.RemoveIndicator(MarkId);
        _signals.Fire(new SetActiveChallengeTimerPopupSignal(false, 0, 0, new()));
    }

    private void Stop(bool canStart)
    {
        EndCount();
        Clear();
        AcceptPuzzleView.IsActive = canStart;
    }
}
