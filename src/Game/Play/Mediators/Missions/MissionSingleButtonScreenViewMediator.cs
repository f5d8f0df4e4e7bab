namespace Korrin.UI.ViewMediators;

public sealed class MissionSingleButtonScreenViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<MissionSingleButtonScreenViewModel>(windowProvider);
