/*
 * Puts the popup and screen providers behind one interface, and keeps no state itself.
 */
namespace Korrin.UI;

public sealed class WindowProvider(IPopupProvider popupProvider, IScreenProvider screenProvider) : IWindowProvider
{
    public T GetScreen<T>()
        where T : class, IScreenViewModelBase => screenProvider.Get<T>();

    public T GetPopup<T>(bool asSingle)
        where T : class, IPopupViewModelBase => popupProvider.Get<T>(asSingle);

    public T GetModel<T>()
        where T : class, IScreenViewModelBase => screenProvider.GetModel<T>();

    /// <summary>
    /// The same call as in GetPopup, whereas for screens GetModel and GetScreen use different
    /// methods of the provider.
    /// </summary>
    public T GetModel<T>(bool asSingle)
        where T : class, IPopupViewModelBase => popupProvider.Get<T>(asSingle);
}
