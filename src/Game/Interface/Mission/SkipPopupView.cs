namespace Korrin.UI;

/// Shows the key that skips a cutscene.
public sealed class SkipPopupViewModel : PopupViewModelBase;

public sealed class SkipPopupView : PopupViewBase<SkipPopupViewModel>;
