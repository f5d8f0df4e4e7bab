namespace Korrin.UI;

/// A second darkness, for cutscenes.
public sealed class CinematicFadePopupModel : PopupViewModelBase;
