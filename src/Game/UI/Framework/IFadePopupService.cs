namespace Korrin.UI;

/// Darkens the whole screen and lights it again.
public interface IFadePopupService
{
    Task ShowAsync();
    Task HideAsync();
}
