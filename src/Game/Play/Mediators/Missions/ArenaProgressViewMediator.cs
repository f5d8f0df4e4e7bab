/*
 * Leaves all handling of the arena progress popup to AbstractPopupViewMediator.
 */
namespace Korrin.UI.ViewMediators;

public sealed class ArenaProgressViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<ArenaProgressViewModel>(windowProvider);
