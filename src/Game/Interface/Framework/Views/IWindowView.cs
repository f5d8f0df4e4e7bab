namespace Korrin.UI;

/// A window, whatever its model.
public interface IWindowView
{
    void Show(Action? completeAction);
    void Hide(Action? completeAction);
}
