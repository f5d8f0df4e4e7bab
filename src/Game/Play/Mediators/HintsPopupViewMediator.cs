/*
 * Ties the hints popup's view model to the common popup mediator and adds no behaviour of its own.
 */
namespace Korrin.UI.ViewMediators;

public sealed class HintsPopupViewMediator(IWindowProvider windowProvider) : AbstractPopupViewMediator<HintsPopupViewModel>(windowProvider);
