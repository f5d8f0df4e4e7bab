/*
 * Adds nothing to AbstractPopupViewMediator but the view model type it uses.
 */
namespace Korrin.UI.ViewMediators;

public sealed class IndicatorsPopupViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<IndicatorsPopupViewModel>(windowProvider);
