namespace Korrin.Missions;

/// Something to watch.
public interface ICutscene
{
    event Action? OnComplete;
    /// Seconds.
    float Duration { get; }
    /// Gets what it needs from the game.
    void Prepare(Container container);
    /// Puts those who are really there in the place of those whom designers worked with.
    void Rebind();
    void Play();
    void Complete();
    void Stop();
}

/// Puts somebody or something who is really there into a cutscene, and lets them go again.
public interface ICutsceneRebinder
{
    void Prepare(Container container);
    void Rebind(TimelinePlayer director);
    void Complete();
}

/// A timeline with its rebinders.
public sealed class Cutscene : SceneComponent, ICutscene
{
    private bool _isCompleted, _isPlayed;

    public required TimelinePlayer Director { get; init; }
    public IReadOnlyList<ICutsceneRebinder> Rebinders { get; init; } = [];

    public event Action? OnComplete;
    /// When it was skipped, and how long it would have been.
    public event Action<double, double>? OnSkip;

    public float Duration => Director.Length;

    public void Prepare(Container container)
    {
        SceneObject.IsActive = true;
        _isCompleted = _isPlayed = false;
        foreach (var rebinder in Rebinders) rebinder.Prepare(container);
        Director.Stopped += Complete;
    }

    public void Rebind()
    {
        foreach (var rebinder in Rebinders) rebinder.Rebind(Director);
    }

    public void Play()
    {
        _isPlayed = true;
        Director.Play();
    }

    public void Stop()
    {
        Director.Stopped -= Complete;
        if (Director.IsAlive) Director.Stop();
        if (_isPlayed) Complete();
    }

    public void Complete()
    {
        if (_isCompleted) return;
        _isCompleted = true;
        foreach (var rebinder in Rebinders) rebinder.Complete();
        OnComplete?.Invoke();
    }

    public void Skip()
    {
        var time = Director.Time;
        Director.Time = Director.Length;
        Director.Evaluate();
        OnSkip?.Invoke(time, Director.Length);
    }
}

public interface ICutsceneManager
{
    event Action? OnComplete;
    bool IsPlaying { get; }
    /// Ends with the cutscene. Cancelled, it leaves it to its owner.
    Task PrepareAndPlayCutscene(ICutscene? cutscene, CancellationToken cancellationToken, Action? playHandle = null);
}

/// The interaction button skips what is shown.
public sealed class CutsceneManager(Container container) : ICutsceneManager
{
    private const string SkipAction = "Interaction";

    private int _playing;

    public event Action? OnComplete;
    public bool IsPlaying => _playing > 0;

    public async Task PrepareAndPlayCutscene(ICutscene? cutscene, CancellationToken cancellationToken, Action? playHandle)
    {
        if (cutscene is null) return;
        cutscene.Prepare(container);
        var (isOver, firstFrame) = (false, Clock.Frame);
        cutscene.OnComplete += End;
        _playing++;
        try
        {
            cutscene.Rebind();
            cutscene.Play();
            playHandle?.Invoke();
            // One that never tells its end is ended.
            if (!await Wait.Until(IsOver, cutscene.Duration + 1).Unless(cancellationToken)) return;
            cutscene.Stop();
            OnComplete?.Invoke();
        }
        finally
        {
            _playing--;
            cutscene.OnComplete -= End;
        }

        void End() => isOver = true;

        bool IsOver()
        {
            // The same press may have begun it.
            if (Clock.Frame > firstFrame && Current.Input.Action(SkipAction).IsPressed) (cutscene as Cutscene)?.Skip();
            return isOver;
        }
    }
}

/// Tells the game something at a moment of a cutscene.
public sealed class CutsceneSignalObserver : SceneComponent
{
    private ISignalObserver _signalObserver = null!;

    public required object Signal { get; init; }

    public void Construct(ISignalObserver signalObserver) => _signalObserver = signalObserver;
    public void SendSignal() => _signalObserver.Fire(Signal);
}
