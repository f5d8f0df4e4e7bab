namespace Korrin.UI;

/// An action that runs when one window replaces another.
public interface ITransitionAction
{
    void Execute(IWindowProvider windowProvider);
}
