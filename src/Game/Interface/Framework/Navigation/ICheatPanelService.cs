namespace Korrin.UI;

/// Whether the cheat panel is open.
public interface ICheatPanelService
{
    event Action<bool>? VisibilityChanged;
    bool IsVisible { get; }
}
