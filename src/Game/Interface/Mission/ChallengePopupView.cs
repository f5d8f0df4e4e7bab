using System.Globalization;
using R3;

namespace Korrin.UI;

/// A challenge within a mission: how far one is, how much time is left, and a way to begin again.
public sealed class ChallengePopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<string> CountdownText { get; } = new("");
    public ReactiveProperty<bool> IsCountDownEnabled { get; } = new();
    public ReactiveProperty<bool> IsRestartButtonEnabled { get; } = new();

    /// A term and two numbers for it: usually how many are done, and how many there are.
    public INotifyCommand<string, int, int> UpdateDetails { get; } = new NotifyCommand<string, int, int>();
    public IActionCommand RestartButtonClicked { get; } = new ActionCommand();
}

public sealed class ChallengePopupView : PopupViewBase<ChallengePopupViewModel>
{
    public required LocalizedLabel ChallengeTitle { get; init; }
    public required Label CountdownText { get; init; }
    public required SceneObject CountdownBackground { get; init; }

    /// Makes each number of the countdown jump out.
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
