using Korrin.UI.Pets;

namespace Korrin.UI;

/// What is said beside the windows.
public sealed class HintsPopupViewModel : PopupViewModelBase
{
    public ReactiveList<GlobalHintViewModel> GlobalHints { get; } = new();
    public ReactiveList<WorldSpeechBubbleViewModel> Bubbles { get; } = new();

    /// There is something else to read where bubbles would be.
    public bool IsWorldQuiet { get; set; }

    /// Where on the screen words can be read now.
    public List<Rect> Speech { get; } = [];
    public ReactiveList<PetInfoBadgeViewModel> Badges { get; } = new();

    /// A place on the canvas and a term.
    public INotifyCommand<Vector3, string> ShowHint { get; } = new NotifyCommand<Vector3, string>();

    /// So much was picked up.
    public INotifyCommand<int> ShowCash { get; } = new NotifyCommand<int>();
}
