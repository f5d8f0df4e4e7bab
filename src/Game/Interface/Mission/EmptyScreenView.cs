namespace Korrin.UI;

/// Nothing but the world.
public sealed class EmptyScreenViewModel : ScreenViewModelBase;

public sealed class EmptyScreenView : ScreenViewBase<EmptyScreenViewModel>;
