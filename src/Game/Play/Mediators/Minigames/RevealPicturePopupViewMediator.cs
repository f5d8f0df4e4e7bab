namespace Korrin.UI.ViewMediators;

public sealed class RevealPicturePopupViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<RevealPicturePopupViewModel>(windowProvider);
