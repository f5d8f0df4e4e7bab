using R3;

namespace Korrin.UI.ViewMediators;

/// The panel is visible while there is a target to defend, whether the window is open or not.
public sealed class DefendObjectMissionPopupViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<DefendObjectMissionPopupViewModel>(windowProvider)
{
    private IDisposable? _listener;

    protected override void OnInitialize(DefendObjectMissionPopupViewModel viewModel) =>
        _listener = viewModel.DefendMissionActivated.Subscribe(viewModel.EnablePopup.Execute);

    protected override void OnEnable() => ViewModel.EnablePopup.Execute(ViewModel.DefendMissionActivated.Value);

    protected override void OnDispose() => _listener?.Dispose();
}
