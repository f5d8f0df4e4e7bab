/*
 * Shows five flags of the player's state as coloured lights. OnBind ties each flag to one
 * indicator, and Light picks one of two colours for it. The flags are independent, so several
 * lights can be lit together.
 */
using R3;

namespace Korrin.UI;

/// The player's state as the game sees it, for developers.
public sealed class PlayerStatusViewModel : PopupViewModelBase
{
    public ReactiveProperty<bool> FreePlayStatus { get; } = new();
    public ReactiveProperty<bool> InBattleStatus { get; } = new();
    public ReactiveProperty<bool> InactiveStatus { get; } = new();
    /// <summary>
    /// True means that ads of this kind are held back, so its light works the other way round from
    /// the three status lights.
    /// </summary>
    public ReactiveProperty<bool> IsInterstitialThrottled { get; } = new();
    public ReactiveProperty<bool> IsMRECThrottled { get; } = new();
}

/// A row of lights. Those for ads are lit while an ad may be shown.
public sealed class PlayerStatusView : PopupViewBase<PlayerStatusViewModel>
{
    public required UiGraphic InBattleIndicator { get; init; }
    public required UiGraphic FreePlayIndicator { get; init; }
    public required UiGraphic InactiveIndicator { get; init; }
    public required UiGraphic InterstitialThrottlingIndicator { get; init; }
    public required UiGraphic MrecThrottlingIndicator { get; init; }
    public Color ActiveColor { get; init; } = Color.Hex("#4FC27A");
    public Color NotActiveColor { get; init; } = Color.Hex("#FF4B5C");

    protected override void OnBind(PlayerStatusViewModel model)
    {
        Follow(model.FreePlayStatus, isOn => Light(FreePlayIndicator, isOn));
        Follow(model.InBattleStatus, isOn => Light(InBattleIndicator, isOn));
        Follow(model.InactiveStatus, isOn => Light(InactiveIndicator, isOn));
        // Inverted, as is the next one: false, the default, gives ActiveColor, while false on a
        // status flag gives NotActiveColor.
        Follow(model.IsInterstitialThrottled, isHeldBack => Light(InterstitialThrottlingIndicator, !isHeldBack));
        Follow(model.IsMRECThrottled, isHeldBack => Light(MrecThrottlingIndicator, !isHeldBack));
    }

    /// <summary>
    /// Changes only the colour; an unlit lamp stays visible.
    /// </summary>
    private void Light(UiGraphic lamp, bool isOn) => lamp.Color = isOn ? ActiveColor : NotActiveColor;
}
