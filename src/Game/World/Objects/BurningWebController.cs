namespace Korrin.World;

/// One of several threads, and how long it waits before it burns.
public sealed record WebEntry(SceneObject Web)
{
    /// Seconds.
    public float Delay { get; init; }

    /// An effect that is shown while the thread burns.
    public SceneObject? BurnEffect { get; init; }
}

public enum BurnMode
{
    Sequential,
    Simultaneous,
}

/// Old threads that burn away: a single one, or all of them, one after the other or at once.
public sealed class BurningWebController : SceneComponent
{
    private static readonly NameId BurnProgress = "_BurnProgress";

    private readonly CoroutineContainer _burning = new();
    private int _left;

    public event Action? OnAllBurned;

    /// Raised with the index of the thread in the list.
    public event Action<int>? OnWebBurned;

    public required IReadOnlyList<WebEntry> Webs { get; init; }

    /// Seconds for which each thread burns.
    public float BurnDuration { get; init; } = 1.5f;
    public Curve BurnCurve { get; init; } =
        new(new(0, 0, 0, 0.5f), new(0.3f, 0.2f, 0.8f, 0.8f), new(0.7f, 0.8f, 1.2f, 1.2f), new(1, 1, 0.5f, 0));

    /// Seconds from one to the next.
    public float DelayBetweenWebs { get; init; } = 0.3f;
    public BurnMode BurnMode { get; init; }
    public bool DisableAfterBurn { get; init; } = true;

    /// The threads catch fire as soon as they are there.
    public bool BurnOnStart { get; init; }
    public DesignerActions OnAllBurnedEvent { get; init; } = new();

    public void StartBurning() => _burning.Start(BurnMode == BurnMode.Sequential ? BurnSequential() : BurnSimultaneous());

    /// Burns one thread. Returns null if there is no such thread any more.
    public Routine? BurnSingle(int index)
    {
        if (index < 0 || index >= Webs.Count || !Webs[index].Web.IsActive)
            return null;
        var burning = Burn(index);
        StartRoutine(burning);
        return burning;
    }

    public void ResetAll()
    {
        _burning.Stop();
        foreach (var entry in Webs)
        {
            SetBurnProgress(entry, 0);
            entry.Web.IsActive = true;
            entry.BurnEffect?.IsActive = false;
        }
    }

    protected override void OnStarted()
    {
        if (BurnOnStart)
            StartBurning();
    }

    protected override void OnGone() => _burning.Stop();

    private Routine BurnSequential()
    {
        for (var i = 0; i < Webs.Count; i++)
        {
            if (Webs[i].Delay > 0)
                yield return Wait.Seconds(Webs[i].Delay);
            yield return Wait.For(Burn(i));
            if (i < Webs.Count - 1)
                yield return Wait.Seconds(DelayBetweenWebs);
        }
        End();
    }

    private Routine BurnSimultaneous()
    {
        _left = Webs.Count;
        for (var i = 0; i < Webs.Count; i++)
            StartRoutine(BurnLater(i));
        while (_left > 0)
            yield return Wait.Frame;
        End();
    }

    private Routine BurnLater(int index)
    {
        if (Webs[index].Delay > 0)
            yield return Wait.Seconds(Webs[index].Delay);
        yield return Wait.For(Burn(index));
        _left--;
    }

    private Routine Burn(int index)
    {
        var entry = Webs[index];
        entry.BurnEffect?.IsActive = entry.Web.IsActive; // no flames if the thread has burnt before
        for (var elapsed = Clock.Delta; elapsed < BurnDuration; elapsed += Clock.Delta)
        {
            SetBurnProgress(entry, BurnCurve.At(elapsed / BurnDuration).Clamped01);
            yield return Wait.Frame;
        }
        SetBurnProgress(entry, 1);
        entry.BurnEffect?.IsActive = false;
        OnWebBurned?.Invoke(index);
        if (DisableAfterBurn)
            entry.Web.IsActive = false;
    }

    private void End()
    {
        OnAllBurned?.Invoke();
        OnAllBurnedEvent.Run();
    }

    private static void SetBurnProgress(WebEntry entry, float progress)
    {
        foreach (var renderer in entry.Web.FindAll<Renderer>(In.AllChildren))
            renderer.Overrides.Set(BurnProgress, progress);
    }
}
