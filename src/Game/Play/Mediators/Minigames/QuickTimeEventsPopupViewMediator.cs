namespace Korrin.UI.ViewMediators;

public sealed class QuickTimeEventsPopupViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<QuickTimeEventsPopupViewModel>(windowProvider);
