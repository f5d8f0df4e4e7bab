/*
 * Sets a quiet flag on the hints popup while its own view is enabled, and opens the settings when
 * the view model asks for a pause.
 */
namespace Korrin.UI.ViewMediators;

/// Speech bubbles are hidden while the player draws a shape.
public sealed class ShapeTracerPopupViewMediator(IWindowProvider windowProvider, IUINavigator navigator)
    : AbstractPopupViewMediator<ShapeTracerPopupViewModel>(windowProvider)
{
    private readonly IWindowProvider _windows = windowProvider;

    protected override void OnInitialize(ShapeTracerPopupViewModel viewModel) =>
        viewModel.Pause.AddListener(() => navigator.Show<SettingsPopupViewModel>(asSingle: true));

    protected override void OnEnable() => SetWorldQuiet(true);

    /// <summary>
    /// The hints popup is requested as a single instance, so a flag left set would outlast this
    /// window.
    /// </summary>
    protected override void OnDisable() => SetWorldQuiet(false);

    private void SetWorldQuiet(bool isQuiet) => _windows.GetPopup<HintsPopupViewModel>(asSingle: true).IsWorldQuiet = isQuiet;
}
