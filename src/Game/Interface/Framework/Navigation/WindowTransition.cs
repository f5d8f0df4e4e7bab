namespace Korrin.UI;

/// A change from one window to another, by the exact types of their models.
public sealed class WindowTransition(Type from, Type to)
{
    public Type From => from;
    public Type To => to;

    public bool Equal(IWindowViewModelBase? from, IWindowViewModelBase? to) => from?.GetType() == From && to?.GetType() == To;
}
