/*
 * Marks the popup as away while its view is disabled and as present while it is enabled, and opens
 * the settings when the view model asks for a pause.
 */
namespace Korrin.UI.ViewMediators;

public sealed class QuickTimeEventsPopupViewMediator(IWindowProvider windowProvider, IUINavigator navigator)
    : AbstractPopupViewMediator<QuickTimeEventsPopupViewModel>(windowProvider)
{
    protected override void OnInitialize(QuickTimeEventsPopupViewModel viewModel) =>
        viewModel.Pause.AddListener(() => navigator.Show<SettingsPopupViewModel>(asSingle: true));

    protected override void OnEnable() => ViewModel.IsAway = false;

    protected override void OnDisable() => ViewModel.IsAway = true;
}
