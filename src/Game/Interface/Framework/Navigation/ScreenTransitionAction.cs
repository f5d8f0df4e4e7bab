/*
 * Runs one show or hide action on a screen that is looked up by its type each time.
 */
namespace Korrin.UI;

public sealed class ScreenTransitionAction<T>(WindowActionType action) : ITransitionAction
    where T : class, IScreenViewModelBase
{
    public WindowActionType Action => action;

    public void Execute(IWindowProvider windowProvider) => WindowActions.Run(windowProvider.GetScreen<T>(), action);
}
