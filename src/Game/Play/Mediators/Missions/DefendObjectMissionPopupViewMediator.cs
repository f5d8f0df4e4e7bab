using R3;

namespace Korrin.UI.ViewMediators;

/// The panel is visible while there is a target to defend, whether the window is open or not. After that it shows the result until the
/// window closes.
public sealed class DefendObjectMissionPopupViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<DefendObjectMissionPopupViewModel>(windowProvider)
{
    private IDisposable? _listener;

    protected override void OnInitialize(DefendObjectMissionPopupViewModel viewModel) =>
        _listener = viewModel.DefendMissionActivated.Where(isActive => isActive).Subscribe(viewModel.EnablePopup.Execute);

    protected override void OnEnable() => Refresh();

    protected override void OnDisable() => Refresh();

    private void Refresh() => ViewModel.EnablePopup.Execute(ViewModel.DefendMissionActivated.Value);

    protected override void OnDispose() => _listener?.Dispose();
}
