using Korrin.UI.Pets;

namespace Korrin.UI;

/// What is said beside the windows.
public sealed class HintsPopupViewModel : PopupViewModelBase
{
    public ReactiveList<GlobalHintViewModel> GlobalHints { get; } = new();
    public ReactiveList<WorldSpeechBubbleViewModel> Bubbles { get; } = new();

    /// True while there is something else to look at where bubbles and news would be.
    public bool IsWorldQuiet { get; set; }

    /// True while the camera is with those who talk: news would lie over their faces.
    public bool IsTalkWatched { get; set; }

    /// True while the camera is with what they speak of: whoever speaks need not be in the picture.
    public bool IsThingWatched { get; set; }

    /// True while the windows of play are taken away, so that the player looks at something. Passers-by fall silent.
    public bool AreWindowsAway
    {
        get;
        set
        {
            field = value;
            if (value)
                foreach (var remark in Bubbles.Where(bubble => bubble.IsSmallTalk).ToArray())
                    Bubbles.Remove(remark);
        }
    }

    /// True while a show goes on, with news of its own: all others come afterwards.
    public bool HoldsNewsBack { get; set; }

    /// Where on the screen words can be read now.
    public List<Rect> Speech { get; } = [];

    /// What speech leaves free.
    public List<UiBox> Kept { get; } = [];

    /// What badges leave free, besides speech.
    public List<OfferSign> Offers { get; } = [];
    public ReactiveList<PetInfoBadgeViewModel> Badges { get; } = new();

    /// A hint at a place on the canvas, with its term.
    public INotifyCommand<Vector3, string> ShowHint { get; } = new NotifyCommand<Vector3, string>();

    /// A hint for so much cash that was picked up.
    public INotifyCommand<int> ShowCash { get; } = new NotifyCommand<int>();
}
