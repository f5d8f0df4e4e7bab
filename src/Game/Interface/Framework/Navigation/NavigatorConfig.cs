namespace Korrin.UI;

/// Anchor views begin a new history. Of the transitions the first that fits is taken.
public sealed class NavigatorConfig(
    IReadOnlyList<Type> anchorViews,
    IReadOnlyList<(WindowTransition Transition, IReadOnlyList<ITransitionAction> Actions)> transitionActions
)
{
    public IReadOnlyList<Type> AnchorViews => anchorViews;
    public IReadOnlyList<(WindowTransition Transition, IReadOnlyList<ITransitionAction> Actions)> TransitionActions => transitionActions;
}
