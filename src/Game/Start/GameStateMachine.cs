namespace Korrin.Infrastructure;

/// Leads from the first frame into play. Each state enters the next one; a state that fails can be tried again.
public sealed class GameStateMachine(IGameStatesFactory factory, ICoroutineRunner coroutineRunner, IConfigProviderService configs)
{
    private Action? _enterAgain;

    /// Raised when a state has failed. The start waits until Retry is called.
    public event Action<Exception>? OnFailed;

    public ICoroutineRunner CoroutineRunner => coroutineRunner;
    public IConfigProviderService Configs => configs;
    public IExitableState? ActiveState { get; private set; }

    public TState ChangeState<TState>()
        where TState : class, IExitableState
    {
        ActiveState?.Exit();
        var state = GetState<TState>();
        ActiveState = state;
        return state;
    }

    public TState GetState<TState>()
        where TState : class => factory.GetState<TState>();

    public void Enter<TState>()
        where TState : class, IState => Begin<TState>(state => state.Enter());

    public void Enter<TState, TPayload>(TPayload payload)
        where TState : class, IPayloadState<TPayload> => Begin<TState>(state => state.Enter(payload));

    /// Enters the state after so many seconds of game time; the present state stays active until then.
    public void Enter<TState>(float delay)
        where TState : class, IState => coroutineRunner.StartCoroutine(CoroutineExtention.WaitAndStart(delay, Enter<TState>));

    public void Enter<TState, TPayload>(TPayload payload, float delay)
        where TState : class, IPayloadState<TPayload> =>
        coroutineRunner.StartCoroutine(CoroutineExtention.WaitAndStart(delay, () => Enter<TState, TPayload>(payload)));

    /// Reports an error in the part of a state's work that takes several frames.
    public async void Follow(Task work)
    {
        try
        {
            await work;
        }
        catch (Exception error)
        {
            Fail(error);
        }
    }

    /// Enters the failed state again.
    public void Retry() => _enterAgain?.Invoke();

    private void Begin<TState>(Action<TState> enter)
        where TState : class, IExitableState =>
        Try(() =>
        {
            var state = ChangeState<TState>();
            _enterAgain = () => Try(() => enter(state));
            enter(state);
        });

    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Fail(error);
        }
    }

    private void Fail(Exception error)
    {
        DevLogs.LogException(error);
        OnFailed?.Invoke(error);
    }
}
