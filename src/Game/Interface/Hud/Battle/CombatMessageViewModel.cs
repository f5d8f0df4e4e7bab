namespace Korrin.UI;

/// A text that appears over a unit. It is reused after it has disappeared.
public abstract class CombatMessageViewModel : ComponentViewModelBase
{
    /// True while the text can be used for the next message.
    public bool IsPooled { get; set; }

    /// The look, the value, the start point in the world, and the direction of the hit.
    public INotifyCommand<MessageViewInfo, int, Vector3, Vector3> Setup { get; } =
        new NotifyCommand<MessageViewInfo, int, Vector3, Vector3>();
    public IActionCommand Move { get; } = new ActionCommand();
}

public sealed class DamageCombatMessageViewModel : CombatMessageViewModel;

public sealed class MissCombatMessageViewModel : CombatMessageViewModel;

public sealed class BlockCombatMessageViewModel : CombatMessageViewModel;

public sealed class CombatMessagesViewModel : PopupViewModelBase
{
    /// All texts, free ones included: as many as were ever visible at once.
    public ReactiveList<CombatMessageViewModel> Items { get; } = new();
}
