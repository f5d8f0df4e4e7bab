namespace Korrin.UI;

/// Something that happens when one window gives way to another.
public interface ITransitionAction
{
    void Execute(IWindowProvider windowProvider);
}
