namespace Korrin.ProvingGround;

/// Popups that can be used as usual, but are never shown.
internal sealed class LabPopups(Container services) : IPopupProvider
{
    private readonly Dictionary<Type, IPopupViewModelBase> _popups = [];

    public T GetModel<T>(bool asSingle)
        where T : class, IPopupViewModelBase
    {
        if (!_popups.TryGetValue(typeof(T), out var popup))
            _popups[typeof(T)] = popup = services.Make<T>();
        return (T)popup;
    }

    public T Get<T>(bool asSingle)
        where T : class, IPopupViewModelBase => GetModel<T>(asSingle);

    public T Show<T>(Action? completeAction, bool asSingle)
        where T : class, IPopupViewModelBase => GetModel<T>(asSingle);
}
