namespace Korrin.UI;

/// Says which key ends a film.
public sealed class SkipPopupViewModel : PopupViewModelBase;

public sealed class SkipPopupView : PopupViewBase<SkipPopupViewModel>;
