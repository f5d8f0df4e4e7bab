namespace Korrin.UI;

/// A second fade, for the scenes of missions.
public sealed class CinematicFadePopupModel : PopupViewModelBase
{
    /// From when it begins to grow dark until it is light again.
    public bool IsDark { get; set; }

    /// While it grows dark or light.
    public bool IsFading { get; set; }
}
