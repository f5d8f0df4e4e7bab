namespace Korrin.UI.ViewMediators;

public sealed class ShapeTracerPopupViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<ShapeTracerPopupViewModel>(windowProvider);
