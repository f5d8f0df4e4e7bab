using System.Globalization;
using R3;

namespace Korrin.UI;

/// A task in which a character or an object must survive for a while. Times are seconds.
public sealed class DefendObjectMissionPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<Sprite?> UnitImage { get; } = new();

    /// Terms; the progress text has a parameter for the percentage.
    public ReactiveProperty<string> UnitName { get; } = new("");
    public ReactiveProperty<string> ProgressLabelKey { get; } = new("");
    public ReactiveProperty<float> Duration { get; } = new();

    /// How long the target has survived so far.
    public ReactiveProperty<float> TimeLeft { get; } = new();
    public ReactiveProperty<float> MaxHealth { get; } = new();
    public ReactiveProperty<float> Health { get; } = new();
    public INotifyCommand<bool> EnablePopup { get; } = new NotifyCommand<bool>();

    /// True while there is a target to defend.
    public ReactiveProperty<bool> DefendMissionActivated { get; } = new();
}

public sealed class DefendObjectMissionPopupView : PopupViewBase<DefendObjectMissionPopupViewModel>
{
    private const string PercentParameter = "Param1";

    public required LocalizedLabel ProgressLabel { get; init; }
    public required LocalizedLabel UnitNameLabel { get; init; }
    public required Picture UnitImage { get; init; }
    public required Picture Health { get; init; }
    public required SceneObject RootPopup { get; init; }

    protected override void OnBind(DefendObjectMissionPopupViewModel model)
    {
        Follow(model.UnitImage, sprite => UnitImage.Sprite = sprite);
        Follow(model.UnitName, name => UnitNameLabel.SetTermOrRawText(name));
        Follow(
            model.TimeLeft,
            time =>
            {
                var percent = model.Duration.Value > 0 ? time / model.Duration.Value * 100 : 0;
                ProgressLabel.SetParameter(PercentParameter, percent.ToString("0", CultureInfo.CurrentCulture));
                ProgressLabel.SetTermOrRawText(model.ProgressLabelKey.Value);
            }
        );
        Follow(model.Health, health => Health.Fill = model.MaxHealth.Value > 0 ? health / model.MaxHealth.Value : 1);
        Obey(model.EnablePopup, isEnabled => RootPopup.IsActive = isEnabled);
    }
}
