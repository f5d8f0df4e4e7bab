/*
 * Offers two community links and marks each one as visited. The view model holds a state for each
 * link, and Mark swaps the link button for its collected sign when that state changes. Clicks only
 * send commands; the view changes when the view model's properties do. Both links share one reward
 * label, which is struck through once either of them is visited.
 */
using R3;

namespace Korrin.UI;

public enum CommunityLinkState
{
    /// <summary>
    /// The first value, and so the default with which both link states start.
    /// </summary>
    NotVisited,
    Visited,
}

/// A reward for visiting the game's community pages.
public sealed class CommunityLinkViewModel : PopupViewModelBase
{
    public ReactiveProperty<CommunityLinkState> FacebookLinkState { get; } = new();
    public ReactiveProperty<CommunityLinkState> InstagramLinkState { get; } = new();
    public ReactiveProperty<bool> IsCollectWrapperEnabled { get; } = new();
    public OfferShowReason OfferShowReason { get; set; }
    public IActionCommand CloseCollectWrapper { get; } = new ActionCommand();
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand OpenFacebookUrl { get; } = new ActionCommand();
    public IActionCommand OpenInstagramUrl { get; } = new ActionCommand();
}

public sealed class CommunityLinkView : PopupViewBase<CommunityLinkViewModel>
{
    public required Button CloseButton { get; init; }
    public required Button LinkFacebookButton { get; init; }
    public required Button LinkInstagramButton { get; init; }
    public required Button CollectWrapperButton { get; init; }
    public required SceneObject CollectFacebookButton { get; init; }
    public required SceneObject CollectInstagramButton { get; init; }
    public required SceneObject CollectWrapper { get; init; }
    public required Label RewardAmount { get; init; }

    protected override void OnBind(CommunityLinkViewModel model)
    {
        Follow(model.FacebookLinkState, state => Mark(state, LinkFacebookButton, CollectFacebookButton));
        Follow(model.InstagramLinkState, state => Mark(state, LinkInstagramButton, CollectInstagramButton));
        Follow(model.IsCollectWrapperEnabled, isEnabled => CollectWrapper.IsActive = isEnabled);
        OnClick(CloseButton, model.Close);
        OnClick(LinkFacebookButton, model.OpenFacebookUrl);
        OnClick(LinkInstagramButton, model.OpenInstagramUrl);
        // Sends only the command; the wrapper disappears when IsCollectWrapperEnabled becomes
        // false.
        OnClick(CollectWrapperButton, model.CloseCollectWrapper);
    }

    private void Mark(CommunityLinkState state, Button link, SceneObject collected)
    {
        // Just one of the two objects is active for a link: the button before the visit, the
        // collected sign after it.
        var isVisited = state == CommunityLinkState.Visited;
        link.SceneObject.IsActive = !isVisited;
        collected.IsActive = isVisited;
        // Turns "100" into "<b><s>100</s></b>". The check on the prefix keeps the second link from
        // wrapping the text again, so it must match the beginning of the markup written here.
        if (isVisited && !RewardAmount.Text.StartsWith("<b>"))
            RewardAmount.Text = $"<b><s>{RewardAmount.Text}</s></b>";
    }
}
