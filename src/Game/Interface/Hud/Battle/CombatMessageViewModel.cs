using R3;

namespace Korrin.UI;

/// A text that springs out of a unit, and is used again when it is gone.
public abstract class CombatMessageViewModel : ComponentViewModelBase
{
    /// True while the text is free for the next message.
    public bool IsPooled { get; set; }

    /// Its look, the value, where it begins in the world, and which way the hit went.
    public INotifyCommand<MessageViewInfo, int, Vector3, Vector3> Setup { get; } =
        new NotifyCommand<MessageViewInfo, int, Vector3, Vector3>();
    public IActionCommand Move { get; } = new ActionCommand();
}

public sealed class DamageCombatMessageViewModel : CombatMessageViewModel;

public sealed class MissCombatMessageViewModel : CombatMessageViewModel
{
    /// Whether the blow did land, on somebody whom it cannot hurt.
    public ReactiveProperty<bool> HasLanded { get; } = new();
}

public sealed class BlockCombatMessageViewModel : CombatMessageViewModel;

public sealed class CombatMessagesViewModel : PopupViewModelBase
{
    /// All texts, as many as were ever there at once.
    public ReactiveList<CombatMessageViewModel> Items { get; } = new();
}
