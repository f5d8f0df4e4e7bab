namespace Korrin.UI;

/// A screen without any controls: only the world is visible.
public sealed class EmptyScreenViewModel : ScreenViewModelBase;

public sealed class EmptyScreenView : ScreenViewBase<EmptyScreenViewModel>;
