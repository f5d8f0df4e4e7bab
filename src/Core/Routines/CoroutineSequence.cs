namespace DefaultUtils;

/// A chain of routines on one component: gameObject.SequenceCoroutine().ThenWait(1, Open).Then(Walk()).Start()
public sealed class CoroutineSequence(SceneComponent behaviour)
{
    private readonly List<Routine> _coroutines = [];

    public CoroutineSequence Then(Routine routine)
    {
        _coroutines.Add(routine);
        return this;
    }

    public CoroutineSequence ThenWait(float time, Action? act = null) => Then(CoroutineExtention.WaitAndStart(time, act));

    public CoroutineSequence ThenLerp(float time, Action<float>? func, Action? endFunc = null, bool useRealtime = false) =>
        Then(CoroutineExtention.StartLerp(time, func, endFunc, useRealtime));

    /// Starts the chain. Steps added while it runs are run too. Stopping the returned routine ends the chain.
    public Routine Start() => behaviour.StartRoutine(SequenceLoader());

    private Routine SequenceLoader()
    {
        for (var i = 0; i < _coroutines.Count; i++)
            yield return Wait.For(_coroutines[i]);
    }
}
