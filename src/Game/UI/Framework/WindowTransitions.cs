namespace Korrin.UI;

/// Which popups come and go when one main window gives way to another. The first row that fits counts.
internal static class WindowTransitions
{
    /// Showing one of these begins a new history.
    public static IReadOnlyList<Type> Anchors { get; } = [typeof(LoadingPopupViewModel), typeof(FadePopupViewModel)];

    public static IReadOnlyList<(WindowTransition, IReadOnlyList<ITransitionAction>)> Rules { get; } = [];
}
