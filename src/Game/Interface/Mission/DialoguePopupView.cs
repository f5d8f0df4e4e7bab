/*
 * Shows a remote speaker's message on a notice panel for a given number of seconds. ShowMessage
 * stores the message, writes its text and starts the panel, which then does the timing and fading
 * itself. The stored message lets ChangeLocalization write the same text again in the new
 * language.
 */
namespace Korrin.UI;

/// Terms, seconds that it stays, and the speaker's head.
public readonly record struct MessageDetails(string Author, string Message, float Duration, Sprite? Icon = null);

/// A message from a character who is somewhere else, as over a phone.
public sealed class DialoguePopupViewModel : PopupViewModelBase
{
    public INotifyCommand<MessageDetails> ShowMessage { get; } = new NotifyCommand<MessageDetails>();

    /// Ends the present message.
    public IActionCommand HangUp { get; } = new ActionCommand();
    public IActionCommand ChangeLocalization { get; } = new ActionCommand();
}

public sealed class DialoguePopupView : PopupViewBase<DialoguePopupViewModel>
{
    /// <summary>
    /// The last message, kept after the panel is hidden. Until the first one arrives it is the
    /// default struct, whose Message is null, so Write leaves the label alone if the language
    /// changes before then.
    /// </summary>
    private MessageDetails _shown;

    public Color AuthorColor { get; init; } = Theme.Amber;
    public required Label Message { get; init; }
    public required NoticePanel Panel { get; init; }
    public required Picture Sign { get; init; }

    protected override void OnBind(DialoguePopupViewModel model)
    {
        Obey(
            model.ShowMessage,
            message =>
            {
                _shown = message;
                Write();
                // A message without an icon leaves the picture of the one before it in place.
                if (message.Icon is { } icon)
                    Sign.Sprite = icon;
                Panel.Reveal(message.Duration);
            }
        );
        Obey(model.HangUp, Panel.Conceal);
        Obey(model.ChangeLocalization, Write);
    }

    private void Write()
    {
        if (!string.IsNullOrEmpty(_shown.Message))
            Message.Text = Texts.Get(
                "hud/Named",
                ("Name", Texts.Get(_shown.Author).SetColor(AuthorColor)),
                ("Words", Texts.Get(_shown.Message))
            );
    }
}
