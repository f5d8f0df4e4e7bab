namespace Korrin.UI;

/// Terms, and seconds that it stays.
public readonly record struct MessageDetails(string Author, string Message, float Duration);

/// Somebody speaks from afar.
public sealed class DialoguePopupViewModel : PopupViewModelBase
{
    public INotifyCommand<MessageDetails> ShowMessage { get; } = new NotifyCommand<MessageDetails>();

    /// Ends what is being said.
    public IActionCommand HangUp { get; } = new ActionCommand();
    public IActionCommand ChangeLocalization { get; } = new ActionCommand();
}

public sealed class DialoguePopupView : PopupViewBase<DialoguePopupViewModel>
{
    private MessageDetails _shown;

    public Color AuthorColor { get; init; } = Theme.Amber;
    public required Label Message { get; init; }
    public required NoticePanel Panel { get; init; }

    protected override void OnBind(DialoguePopupViewModel model)
    {
        Obey(
            model.ShowMessage,
            message =>
            {
                _shown = message;
                Write();
                Panel.Reveal(message.Duration);
            }
        );
        Obey(model.HangUp, Panel.Conceal);
        Obey(model.ChangeLocalization, Write);
    }

    private void Write()
    {
        if (!string.IsNullOrEmpty(_shown.Message))
            Message.Text = $"{Texts.Get(_shown.Author).SetColor(AuthorColor)}: {Texts.Get(_shown.Message)}";
    }
}
