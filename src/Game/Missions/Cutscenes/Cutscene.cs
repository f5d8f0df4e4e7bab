namespace Korrin.Missions;

/// Replaces an actor or object of a cutscene by a real one of the game, and releases it afterwards. Rebinders are records: each copy of the
/// cutscene has its own, which refer to the objects in that copy.
public interface ICutsceneRebinder
{
    void Prepare(Container container);
    void Rebind(TimelinePlayer director);
    void Complete();
}

/// A timeline that plays once, with the units and objects that take part in it.
public abstract class AbstractCutscene : SceneComponent, ICutscene
{
    private bool _isCompleted;
    private bool _isBound;

    public required TimelinePlayer Director { get; init; }

    public event Action? OnComplete;

    /// Raised when the cutscene was skipped, with the time at that moment and the whole duration.
    public event Action<double, double>? OnSkip;

    public float Duration => Director.Length;

    public void Prepare(Container container)
    {
        foreach (var figure in FindAll<Figure>(In.AllChildren))
            figure.IsAwaited = true;
        foreach (var actor in FindAll<QuestGiverActor>(In.AllChildren))
            actor.Person?.Find<Figure>(In.AllChildren)?.IsAwaited = true;
        SceneObject.IsActive = true;
        _isCompleted = _isBound = false;
        PrepareCast(container);
        Director.Stopped += Complete;
    }

    public void Rebind()
    {
        _isBound = true;
        RebindCast();
    }

    public void Play() => Director.Play();

    public void Stop()
    {
        Director.Stopped -= Complete;
        if (Director.IsAlive)
            Director.Stop();
        StopCast();
        if (_isBound)
            Complete(); // releases the units, also if the cutscene has never begun
    }

    public void Complete()
    {
        if (_isCompleted)
            return;
        _isCompleted = true;
        CompleteCast();
        OnComplete?.Invoke();
    }

    public void Skip()
    {
        var time = Director.Time;
        Director.Time = Director.Length;
        Director.Evaluate();
        OnSkip?.Invoke(time, Director.Length);
    }

    protected abstract void PrepareCast(Container container);
    protected abstract void RebindCast();
    protected abstract void CompleteCast();

    protected virtual void StopCast() { }
}

/// One timeline with its rebinders.
public sealed class Cutscene : AbstractCutscene
{
    public IReadOnlyList<ICutsceneRebinder> Rebinders { get; init; } = [];

    protected override void PrepareCast(Container container)
    {
        foreach (var rebinder in Rebinders)
            rebinder.Prepare(container);
    }

    protected override void RebindCast()
    {
        foreach (var rebinder in Rebinders)
            rebinder.Rebind(Director);
    }

    protected override void CompleteCast()
    {
        foreach (var rebinder in Rebinders)
            rebinder.Complete();
    }
}

/// A timeline that plays other cutscenes. They are prepared together with it, and its tracks start them.
public sealed class NestedCutscene : AbstractCutscene
{
    public IReadOnlyList<ICutscene> Cutscenes { get; init; } = [];

    protected override void PrepareCast(Container container)
    {
        foreach (var cutscene in Cutscenes)
            cutscene.Prepare(container);
    }

    protected override void RebindCast()
    {
        foreach (var cutscene in Cutscenes)
            cutscene.Rebind();
    }

    protected override void StopCast()
    {
        foreach (var cutscene in Cutscenes)
            cutscene.Stop();
    }

    protected override void CompleteCast()
    {
        foreach (var cutscene in Cutscenes)
            cutscene.Complete();
    }
}

/// Rebinders for a timeline of their own.
public sealed record CutsceneRebindBundle
{
    public required TimelinePlayer Director { get; init; }
    public IReadOnlyList<ICutsceneRebinder> Rebinders { get; init; } = [];
}

/// A timeline that runs through several others, each with its own rebinders.
public sealed class SequentialCutscene : AbstractCutscene
{
    public IReadOnlyList<CutsceneRebindBundle> RebindBundleSet { get; init; } = [];

    protected override void PrepareCast(Container container) => Each((rebinder, _) => rebinder.Prepare(container));

    protected override void RebindCast() => Each((rebinder, director) => rebinder.Rebind(director));

    protected override void CompleteCast() => Each((rebinder, _) => rebinder.Complete());

    private void Each(Action<ICutsceneRebinder, TimelinePlayer> turn)
    {
        foreach (var bundle in RebindBundleSet)
        foreach (var rebinder in bundle.Rebinders)
            turn(rebinder, bundle.Director);
    }
}

/// Fires a signal at a moment of the timeline on the same object, at the latest when the timeline ends.
public sealed class CutsceneSignalObserver : SceneComponent
{
    private ISignalObserver _signalObserver = null!;
    private bool _isSent;

    public required IDesignedSignal Signal { get; init; }

    /// Seconds.
    public float At { get; init; }

    public void Construct(ISignalObserver signalObserver) => _signalObserver = signalObserver;

    public void SendSignal()
    {
        if (_isSent)
            return;
        _isSent = true;
        _signalObserver.Fire((object)Signal);
    }

    protected override void OnEnabled() => Get<TimelinePlayer>().Stopped += SendSignal;

    protected override void OnDisabled() => Get<TimelinePlayer>().Stopped -= SendSignal;

    protected override void OnFrame()
    {
        if (Get<TimelinePlayer>() is { IsPlaying: true } player && player.Time >= At)
            SendSignal();
    }
}
