namespace DefaultUtils;

/// Collects a command from each client after all updates of a frame, runs them together on worker threads, and passes the results to the
/// clients at the next update.
public abstract class BatchJobManager<TManager, TClient, TCommand, TResult> : Singletone<TManager>
    where TManager : BatchJobManager<TManager, TClient, TCommand, TResult>, new()
    where TClient : class, IBatchJobClient<TCommand, TResult>
{
    private const int FirstCapacity = 64;

    private readonly List<TClient> _clients = new(FirstCapacity);

    // The clients whose commands are running, in order; null for clients that have left since.
    private readonly List<TClient?> _asked = new(FirstCapacity);
    private TCommand[] _commands = [];
    private TResult[] _results = [];

    /// Adds a client; once is enough, more often changes nothing.
    public static void Register(TClient? client)
    {
        if (client is not null && !Instance._clients.Contains(client))
            Instance._clients.Add(client);
    }

    public static void Unregister(TClient? client)
    {
        if (client is not null && Existing is { } manager)
            manager.Remove(client);
    }

    /// Starts the commands. The results must be ready at the next update.
    protected abstract void ScheduleBatch(ReadOnlyMemory<TCommand> commands, Memory<TResult> results);

    protected override void OnFrame()
    {
        for (var i = 0; i < _asked.Count; i++)
            _asked[i]?.ApplyResult(_results[i]);
        _asked.Clear();
    }

    protected override void OnLateFrame()
    {
        if (_commands.Length < _clients.Count)
        {
            Array.Resize(ref _commands, _clients.Capacity);
            Array.Resize(ref _results, _clients.Capacity);
        }
        for (var i = 0; i < _clients.Count; i++)
        {
            if (!_clients[i].TryCreateCommand(out var command))
                continue;
            _commands[_asked.Count] = command;
            _asked.Add(_clients[i]);
        }
        if (_asked.Count > 0)
            ScheduleBatch(_commands.AsMemory(0, _asked.Count), _results.AsMemory(0, _asked.Count));
    }

    private void Remove(TClient client)
    {
        var index = _clients.IndexOf(client);
        if (index < 0)
            return;
        // The last client takes the place, for their order does not matter.
        _clients[index] = _clients[^1];
        _clients.RemoveAt(_clients.Count - 1);
        var asked = _asked.IndexOf(client);
        if (asked >= 0)
            _asked[asked] = null;
    }
}
