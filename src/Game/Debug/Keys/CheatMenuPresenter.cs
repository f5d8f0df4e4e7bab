namespace Korrin.Cheats;

/// Opens and closes the panel with a key during play.
public sealed class CheatMenuPresenter : CheatKeys
{
    private DebugPanel _panel = null!;

    public required string ShowAction { get; init; }

    public void Construct(DebugPanel panel) => _panel = panel;

    protected override void OnPressed(string action)
    {
        if (action != ShowAction)
            return;
        if (_panel.IsVisible)
            _panel.Hide();
        else
            _panel.ShowOptions();
    }
}
