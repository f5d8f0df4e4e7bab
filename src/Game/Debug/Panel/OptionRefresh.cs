namespace Korrin.Cheats;

/// Announces values that raise no event of their own at regular times, from the first opening of the panel on.
public sealed class OptionRefresh : IDisposable
{
    private readonly CoroutineContainer _routine = new();
    private readonly DebugPanel _panel;
    private readonly float _period;
    private readonly Action _announce;

    /// The period in real seconds.
    public OptionRefresh(DebugPanel panel, float period, Action announce)
    {
        _panel = panel;
        _period = period;
        _announce = announce;
        panel.VisibilityChanged += Begin;
    }

    public void Dispose()
    {
        _panel.VisibilityChanged -= Begin;
        _routine.Stop();
    }

    private void Begin(bool isVisible)
    {
        if (isVisible)
            _routine.Start(Repeat());
    }

    private Routine Repeat()
    {
        while (true)
        {
            _announce();
            yield return Wait.RealSeconds(_period);
        }
    }
}
