/*
 * Executes a window's show or hide command without a completion callback; any value but Show
 * hides.
 */
namespace Korrin.UI;

internal static class WindowActions
{
    public static void Run(IWindowViewModelBase window, WindowActionType action)
    {
        if (action == WindowActionType.Show)
            window.TryShow.Execute(null);
        else
            window.Hide.Execute(null);
    }
}
