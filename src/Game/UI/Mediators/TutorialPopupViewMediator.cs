namespace Korrin.UI.ViewMediators;

/// Others say where its arrow points.
public sealed class TutorialPopupViewMediator(IWindowProvider windowProvider) : AbstractPopupViewMediator<TutorialPopupViewModel>(windowProvider);
