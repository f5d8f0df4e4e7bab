namespace Korrin.UI;

/// Showing an anchor view clears the history. Of the transitions, the first that matches is run.
public sealed class NavigatorConfig(
    IReadOnlyList<Type> anchorViews,
    IReadOnlyList<(WindowTransition Transition, IReadOnlyList<ITransitionAction> Actions)> transitionActions
)
{
    public IReadOnlyList<Type> AnchorViews => anchorViews;
    public IReadOnlyList<(WindowTransition Transition, IReadOnlyList<ITransitionAction> Actions)> TransitionActions => transitionActions;
}
