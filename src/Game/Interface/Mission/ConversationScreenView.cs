using R3;

namespace Korrin.UI;

/// A line and its speaker's name, as terms.
public readonly record struct ConversationResponseData(string UnitName, string UnitMessage, bool IsPlayer);

/// The message is a term.
public readonly record struct ConversationResponseShortAnswerData(Sprite? Icon, string Message);

/// A conversation in which the player chooses answers. Times are seconds.
public sealed class ConversationScreenViewModel : ScreenViewModelBase
{
    public ReactiveProperty<float> WaitingTime { get; } = new();
    public ReactiveProperty<float> TypingDelay { get; } = new();
    public IActionCommand HideAnswerButtons { get; } = new ActionCommand();
    public IActionCommand HideDialog { get; } = new ActionCommand();

    /// Executed when the line is finished.
    public IActionCommand RequestNextAction { get; } = new ActionCommand();
    public IActionCommand ChangeLocalization { get; } = new ActionCommand();
    public INotifyCommand<int> ClickShortAnswerButton { get; } = new NotifyCommand<int>();
    public INotifyCommand<ConversationResponseShortAnswerData, int> SetShortAnswer { get; } =
        new NotifyCommand<ConversationResponseShortAnswerData, int>();
    public INotifyCommand<ConversationResponseData> ShowDialog { get; } = new NotifyCommand<ConversationResponseData>();
}

public sealed class ShortAnswerButtonView : SceneComponent
{
    public required Button Button { get; init; }
    public required Picture ShortAnswerImage { get; init; }
    public required LocalizedLabel Label { get; init; }

    public void Show(ConversationResponseShortAnswerData answer)
    {
        ShortAnswerImage.Sprite = answer.Icon;
        Label.SetTermOrRawText(answer.Message);
        SceneObject.IsActive = true;
    }
}

public sealed class ConversationScreenView : ScreenViewBase<ConversationScreenViewModel>
{
    private readonly CoroutineContainer _typing = new();
    private string _dialogMessageTerm = "";
    private string _dialogMessage = "";
    private bool _isAnimationMessageCompleted;

    public List<ShortAnswerButtonView> ShortAnswers { get; init; } = [];

    /// The whole panel of a line: background, name and text.
    public required SceneObject Dialog { get; init; }
    public required LocalizedLabel CharacterNameLabel { get; init; }
    public required Label DialogMessageLabel { get; init; }
    public required Button SkipDialogButton { get; init; }

    /// Shows which key continues. Hidden while the player has to choose an answer, because no key continues then.
    public required SceneObject More { get; init; }

    /// Makes the letters after the visible ones transparent. The whole line is laid out from the beginning, so that words do not jump.
    public static string SetLettersAlpha(string message, int visibleCount) =>
        visibleCount >= message.Length
            ? message
            : string.Concat(message.AsSpan(0, visibleCount), "<alpha=#00>", message.AsSpan(visibleCount));

    protected override void OnBind(ConversationScreenViewModel model)
    {
        Obey(
            model.HideAnswerButtons,
            () =>
            {
                foreach (var answer in ShortAnswers)
                    answer.SceneObject.IsActive = false;
                Ui.Focus = null; // so that the first of the next answers gets the focus
                More.IsActive = true;
            }
        );
        Obey(
            model.HideDialog,
            () =>
            {
                _typing.Stop();
                Dialog.IsActive = false;
            }
        );
        Obey(model.ChangeLocalization, ChangeLocalization);
        Obey(
            model.SetShortAnswer,
            (answer, place) =>
            {
                ShortAnswers[place].Show(answer);
                More.IsActive = false;
            }
        );
        Obey(model.ShowDialog, ShowDialog);
        for (var i = 0; i < ShortAnswers.Count; i++)
        {
            var place = i;
            OnClick(ShortAnswers[i].Button, () => model.ClickShortAnswerButton.Execute(place));
        }
        OnClick(SkipDialogButton, SkipDialog);
    }

    protected override void OnUnbind() => _typing.Stop();

    private void ShowDialog(ConversationResponseData line)
    {
        Dialog.IsActive = true;
        CharacterNameLabel.SetTermOrRawText(line.UnitName);
        _dialogMessageTerm = line.UnitMessage;
        _dialogMessage = Texts.Find(_dialogMessageTerm) ?? "";
        _isAnimationMessageCompleted = _dialogMessage.Length == 0;
        if (_isAnimationMessageCompleted)
            ViewModel!.RequestNextAction.Execute();
        else
            _typing.Start(AddTextToDialogMessage());
    }

    private Routine AddTextToDialogMessage()
    {
        for (var shown = 1; shown <= _dialogMessage.Length; shown++)
        {
            DialogMessageLabel.Text = SetLettersAlpha(_dialogMessage, shown);
            yield return Wait.Seconds(ViewModel!.TypingDelay.Value);
        }
        _isAnimationMessageCompleted = true;
        yield return Wait.Seconds(ViewModel!.WaitingTime.Value);
        ViewModel.RequestNextAction.Execute();
    }

    /// The first press shows the whole line, the second continues to the next one.
    private void SkipDialog()
    {
        if (!Dialog.IsActive || ShortAnswers.Exists(answer => answer.SceneObject.IsActive))
            return;
        _typing.Stop();
        if (_isAnimationMessageCompleted)
        {
            ViewModel!.RequestNextAction.Execute();
            return;
        }
        DialogMessageLabel.Text = _dialogMessage;
        _isAnimationMessageCompleted = true;
    }

    private void ChangeLocalization()
    {
        _dialogMessage = Texts.Find(_dialogMessageTerm) ?? "";
        DialogMessageLabel.Text = _dialogMessage;
    }
}
