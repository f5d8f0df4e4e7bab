namespace Korrin.Missions.Campaign;

/// Runs phases one after the other. Each phase is exited before its result is checked.
public sealed class PhaseRow(Func<IPhase, bool> goesOnAfter, Action done, Action<int>? entered = null)
{
    private IReadOnlyList<IPhase> _phases = [];
    private IPhase? _current;
    private int _index;

    public void Start(IReadOnlyList<IPhase> phases)
    {
        _phases = phases;
        _index = 0;
        Next();
    }

    /// Exits the running phase and ends the sequence.
    public void Stop()
    {
        if (_current is not { } running)
            return;
        _current = null;
        running.OnComplete -= Advance;
        running.Exit();
    }

    private void Next()
    {
        if (_index >= _phases.Count)
        {
            done();
            return;
        }
        entered?.Invoke(_index);
        _current = _phases[_index];
        _current.OnComplete += Advance;
        _current.Enter();
    }

    private void Advance()
    {
        var over = _current!;
        Stop();
        if (!goesOnAfter(over))
            return;
        _index++;
        Next();
    }
}
