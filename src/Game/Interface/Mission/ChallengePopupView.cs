using System.Globalization;
using R3;

namespace Korrin.UI;

/// A challenge within a mission: its progress, the remaining time, and a button to restart it.
public sealed class ChallengePopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<string> CountdownText { get; } = new("");
    public ReactiveProperty<bool> IsCountDownEnabled { get; } = new();
    public ReactiveProperty<bool> IsRestartButtonEnabled { get; } = new();

    /// A term and the two numbers in it: usually how many are done, and how many there are.
    public INotifyCommand<string, int, int> UpdateDetails { get; } = new NotifyCommand<string, int, int>();
    public IActionCommand RestartButtonClicked { get; } = new ActionCommand();
}

public sealed class ChallengePopupView : PopupViewBase<ChallengePopupViewModel>
{
    public required LocalizedLabel ChallengeTitle { get; init; }
    public required Label CountdownText { get; init; }
    public required SceneObject CountdownBackground { get; init; }

    /// The animation for each number of the countdown.
    public required ClipPlayer Beat { get; init; }
    public required Button RestartButton { get; init; }
    public required SceneObject RestartButtonRoot { get; init; }

    protected override void OnBind(ChallengePopupViewModel model)
    {
        Follow(model.CountdownText, Count);
        Follow(
            model.IsCountDownEnabled,
            isEnabled =>
            {
                CountdownBackground.IsActive = isEnabled;
                if (isEnabled)
                    Count(model.CountdownText.Value);
            }
        );
        Follow(model.IsRestartButtonEnabled, isEnabled => RestartButtonRoot.IsActive = isEnabled);
        Obey(
            model.UpdateDetails,
            (term, first, second) =>
                ChallengeTitle.SetTermWithParams(
                    term,
                    first.ToString(CultureInfo.InvariantCulture),
                    second.ToString(CultureInfo.InvariantCulture)
                )
        );
        OnClick(RestartButton, model.RestartButtonClicked);
    }

    private void Count(string text)
    {
        CountdownText.Text = text;
        if (!CountdownBackground.IsActive || text.Length == 0)
            return;
        Beat.Play();
        GlobalAudioPlayer.PlaySFX("TimerTick");
    }
}
