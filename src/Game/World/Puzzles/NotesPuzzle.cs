namespace Korrin.World;

/// A note in the air. Whoever touches it has it.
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

    /// Puts the note back into the air.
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

/// A line of notes. Metres between them, and seconds for all.
public sealed record CollectNotesPathData(Spline Path, float TimeToCollect = 10, float NoteOffset = 2);

/// A tune in the air: one line of notes after the other, each against the clock. Whoever is late hears it from the beginning.
public sealed class CollectNotesPuzzleController : AbstractPuzzleController
{
    /// Seconds between two ticks, and between two while time is running out.
    private const float Tick = 1;
    private const float HurriedTick = 0.3f;

    private readonly CoroutineContainer _run = new();
    private readonly List<NoteController> _notes = [];
    private ISoundsManager _sounds = null!;
    private int _collected;
    private int _path;

    public string TickSound { get; init; } = "TimerTick";
    public string TackSound { get; init; } = "ClockTick";
    public SoundId CollectSound { get; init; } = new("NotePick");

    /// The pitch of the first note, and of the last.
    public Vector2 PitchRange { get; init; } = new(1, 1);
    public float TimeRunningOutDelay { get; init; } = 3;

    /// The thing that starts the tune.
    public required SceneObject AcceptPuzzleView { get; init; }
    public required SceneObject NoteAsset { get; init; }
    public required IReadOnlyList<CollectNotesPathData> PathDataSet { get; init; }

    public void Construct(ISoundsManager sounds) => _sounds = sounds;

    public void StartPuzzle()
    {
        if (IsSolved || _run.IsPlaying)
            return;
        AcceptPuzzleView.IsActive = false;
        _run.Start(Play());
    }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        Stop(true);
    }

    protected override void Rest() => Stop(false);

    protected override void OnGone()
    {
        _run.Stop();
        base.OnGone();
    }

    private Routine Play()
    {
        for (_path = 0; _path < PathDataSet.Count; _path++)
        {
            var data = PathDataSet[_path];
            var count = Spawn(data);
            var left = data.TimeToCollect;
            var nextTick = data.TimeToCollect;
            var isTick = true;
            while (_collected < count)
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
                if (left > 0 || _collected == count)
                    continue;
                Stop(true);
                yield break;
            }
        }
        CallCompletePuzzle();
    }

    private int Spawn(CollectNotesPathData data)
    {
        Clear();
        var count = (int)(data.Path.Length / data.NoteOffset);
        for (var i = 0; i < count; i++)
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
        return count;
    }

    private void Collect()
    {
        _collected++;
        var all = Math.Max(1, (int)(PathDataSet[_path].Path.Length / PathDataSet[_path].NoteOffset));
        var sound = _sounds.GetSoundController(CollectSound);
        sound.Play(Vector3.Zero);
        sound.SetLoop(false);
        sound.SetPitch(float.Lerp(PitchRange.X, PitchRange.Y, (float)_collected / all));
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

    private void Stop(bool canStart)
    {
        _run.Stop();
        Clear();
        AcceptPuzzleView.IsActive = canStart;
    }
}
