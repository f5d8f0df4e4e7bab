using R3;

namespace Korrin.UI;

public sealed class LoadingPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<Sprite?> SplashImage { get; } = new();
    public ReactiveProperty<Sprite?> LogoImage { get; } = new();
    public ReactiveProperty<Sprite?> AdditionalLogoImage { get; } = new();
    public ReactiveProperty<Vector2> LogoOffset { get; } = new();
    public ReactiveProperty<Vector2> ProgressBarOffset { get; } = new();
    public ReactiveProperty<Vector2> AdditionalLogoOffset { get; } = new();
    public ReactiveProperty<Vector2> AdditionalLogoSize { get; } = new();

    /// Moves the bar to a value from 0 to 1, with seconds to wait before and after.
    public INotifyCommand<float, float, float> UpdateProgress { get; } = new NotifyCommand<float, float, float>();
}
