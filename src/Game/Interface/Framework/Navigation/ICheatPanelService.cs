namespace Korrin.UI;

/// Whether developers look at their panel.
public interface ICheatPanelService
{
    event Action<bool>? VisibilityChanged;
    bool IsVisible { get; }
}
