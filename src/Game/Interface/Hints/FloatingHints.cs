namespace Korrin.UI;

/// Short texts that float away: replies beside a pressed button, and collected cash beside the purse.
public sealed class UIHintService(IUiHintService hints, IWindowProvider windowProvider)
{
    /// The position is on the canvas. The text is a term; any other text is shown as it is.
    public void ShowDefault(Vector3 position, string text) => hints.Show(position, text);

    public void ShowCash(int cash) => windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true).ShowCash.Execute(cash);
}
