namespace DefaultUtils;

/// One sequence of routines on the shared runner. Its owner keeps it, and stops it when the owner's work ends.
public sealed class CoroutineContainer : ICoroutineContainer
{
    private readonly List<Routine> _routines = [];
    private ICoroutineRunner? _runner;
    private Routine? _baseRoutine;

    public bool IsPlaying { get; private set; }

    // The runner is looked up on first use, because containers are also made with templates that never play, and on other threads.
    private ICoroutineRunner Runner => _runner ??= CoroutineRunnerRoot.Instance;

    public void Start(Routine routine)
    {
        if (IsPlaying)
            Stop();
        _routines.Add(routine);
        Play();
    }

    public void Start(Routine[] routines)
    {
        if (IsPlaying)
            Stop();
        _routines.AddRange(routines);
        Play();
    }

    public void Append(params Routine[] routines) => _routines.AddRange(routines);

    public void Stop()
    {
        var running = _baseRoutine;
        _baseRoutine = null;
        _routines.Clear();
        IsPlaying = false;
        // The routine is stopped last, because stopping it runs its finally blocks, which may start this container again.
        if (running is not null && Runner.IsExist)
            Runner.StopCoroutine(running);
    }

    private void Play()
    {
        if (!Runner.IsExist)
            return;
        _baseRoutine = RunQueue();
        Runner.StartCoroutine(_baseRoutine);
    }

    private Routine RunQueue()
    {
        IsPlaying = true;
        for (var i = 0; i < _routines.Count; i++)
            yield return Wait.For(_routines[i]);
        IsPlaying = false;
        _routines.Clear();
    }
}
