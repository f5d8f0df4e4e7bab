namespace Korrin.UI;

public sealed class PopupTransitionAction<T>(WindowActionType action) : ITransitionAction
    where T : class, IPopupViewModelBase
{
    public WindowActionType Action => action;

    public void Execute(IWindowProvider windowProvider) => WindowActions.Run(windowProvider.GetPopup<T>(true), action);
}
