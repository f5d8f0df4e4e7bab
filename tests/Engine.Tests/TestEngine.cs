namespace Engine.Tests;

/// An engine on the virtual clock that collects the lines of the log.
internal sealed class TestEngine : IDisposable
{
    private readonly EngineHost _host;

    public TestEngine(HostSettings? settings = null)
    {
        _host = new((settings ?? new()) with { IsVirtual = true });
        _host.Log.Written += Lines.Add;
    }

    public List<LogLine> Lines { get; } = [];
    public EngineHost Host => _host;

    public void Update(int times = 1)
    {
        for (var i = 0; i < times; i++)
            _host.Update();
    }

    public void Dispose() => _host.Dispose();
}
