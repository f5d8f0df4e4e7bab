namespace Korrin.UI;

/// A second fade, for cutscenes.
public sealed class CinematicFadePopupModel : PopupViewModelBase;
