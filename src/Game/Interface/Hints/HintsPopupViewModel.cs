using Korrin.UI.Pets;

namespace Korrin.UI;

/// Speech bubbles, news and floating hints, which are shown beside the windows.
public sealed class HintsPopupViewModel : PopupViewModelBase
{
    public ReactiveList<GlobalHintViewModel> GlobalHints { get; } = new();
    public ReactiveList<WorldSpeechBubbleViewModel> Bubbles { get; } = new();

    /// True while a character speaks to the player, and not only in passing.
    public bool IsSomebodyTelling
    {
        get
        {
            for (var i = 0; i < Bubbles.Count; i++)
                if (Bubbles[i].IsTold)
                    return true;
            return false;
        }
    }

    /// True while something else is shown in the place of bubbles and news.
    public bool IsWorldQuiet { get; set; }

    /// True while the camera shows the people who talk: news would cover their faces.
    public bool IsTalkWatched { get; set; }

    /// True while the camera shows the thing that the speakers talk about: the speaker may be out of the picture.
    public bool IsThingWatched { get; set; }

    /// True while the windows of play are hidden, so that the player looks at something. Small talk ends then.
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

    /// True during a show that has news of its own: all other news waits until its end.
    public bool HoldsNewsBack { get; set; }

    /// The areas of the screen where speech bubbles are readable now.
    public List<Rect> Speech { get; } = [];

    /// Boxes that speech bubbles must not cover.
    public List<UiBox> Kept { get; } = [];

    /// Signs that pets' badges must not cover, besides speech.
    public List<OfferSign> Offers { get; } = [];
    public ReactiveList<PetInfoBadgeViewModel> Badges { get; } = new();

    /// Shows a hint at a place on the canvas. The text is a term; any other text is shown as it is.
    public INotifyCommand<Vector3, string> ShowHint { get; } = new NotifyCommand<Vector3, string>();

    /// Shows a hint for collected cash; the argument is the amount.
    public INotifyCommand<int> ShowCash { get; } = new NotifyCommand<int>();
}
