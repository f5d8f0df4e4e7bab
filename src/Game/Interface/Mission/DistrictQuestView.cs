/*
 * Lists a district's rewards as cards in a popup, each with progress towards a target and a button
 * to claim it. The popup view shows the list through ShowEach and passes on the close button. A
 * card's view follows the properties of its own view model, and a click on the claim button
 * executes that model's Claim with the outfit's id. The target is a plain property, so a card
 * redraws its progress when the counter changes, not when the target does.
 */
using R3;

namespace Korrin.UI;

public enum DistrictQuestRewardState
{
    /// <summary>
    /// The value that a new State has; the card changes none of its three roots for it.
    /// </summary>
    None,
    Available,
    Unavailable,
    Collected,
}

/// The reward of a district for good deeds.
public sealed class DistrictQuestViewModel : PopupViewModelBase
{
    public ReactiveList<DistrictQuestRewardViewModel> Items { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
}

public sealed class DistrictQuestRewardViewModel : ComponentViewModelBase
{
    /// The outfit that the card shows.
    public string CharacterSkinId { get; init; } = "";

    /// Set it before the counter.
    public int CounterTarget { get; set; } = 1;
    /// <summary>
    /// Starts at -1 because a reactive property does not announce a value equal to its present one:
    /// a first count of 0 is thus still a change, and is drawn with the target set before it.
    /// </summary>
    public ReactiveProperty<float> Counter { get; } = new(-1);

    /// Terms.
    public ReactiveProperty<string?> Title { get; } = new();
    public ReactiveProperty<string?> Description { get; } = new();
    public ReactiveProperty<Sprite?> RewardImage { get; } = new();
    public ReactiveProperty<Sprite?> BackgroundImage { get; } = new();
    public ReactiveProperty<Sprite?> PetImage { get; } = new();
    public ReactiveProperty<bool> IsHighlighted { get; } = new();
    public ReactiveProperty<DistrictQuestRewardState> State { get; } = new();
    public INotifyCommand<string> Claim { get; } = new NotifyCommand<string>();
}

public sealed class DistrictQuestView : PopupViewBase<DistrictQuestViewModel>
{
    public required Button CloseButton { get; init; }
    public required Transform RewardsParent { get; init; }

    protected override void OnBind(DistrictQuestViewModel model)
    {
        ShowEach(model.Items, RewardsParent, useDi: true);
        OnClick(CloseButton, model.Close);
    }
}

public sealed class DistrictQuestRewardView : ComponentViewBase<DistrictQuestRewardViewModel>
{
    public required Picture Background { get; init; }
    public required Picture RewardImage { get; init; }
    public required SceneObject CollectableRoot { get; init; }
    public required SceneObject ClaimRoot { get; init; }
    public required SceneObject DescriptionRoot { get; init; }
    public required LocalizedLabel Title { get; init; }
    public required LocalizedLabel Description { get; init; }
    public required Label CounterText { get; init; }
    public required ValueBar CounterImage { get; init; }
    public required Button ClaimButton { get; init; }
    public required SceneObject HighlightWrapperRoot { get; init; }
    public required Picture PetImage { get; init; }

    protected override void OnBind(DistrictQuestRewardViewModel model)
    {
        Follow(
            model.Counter,
            count =>
            {
                // With a count of 2.5 and a target of 5, the bar gets 0.5, while the text gets 2
                // and "/5", because the cast drops the fraction.
                CounterImage.Set(count / model.CounterTarget);
                CounterText.SetText((int)count, null, $"/{model.CounterTarget}");
            }
        );
        Follow(model.Title, Title.SetTermOrRawText);
        Follow(model.Description, Description.SetTermOrRawText);
        Follow(model.RewardImage, image => RewardImage.Sprite = image);
        Follow(model.BackgroundImage, image => Background.Sprite = image);
        Follow(
            model.PetImage,
            image =>
            {
                // A card without a pet hides the whole object, not just its sprite.
                PetImage.SceneObject.IsActive = image is not null;
                PetImage.Sprite = image;
            }
        );
        Follow(model.IsHighlighted, isHighlighted => HighlightWrapperRoot.IsActive = isHighlighted);
        Follow(
            model.State,
            state =>
            {
                if (state == DistrictQuestRewardState.None)
                    return;
                // For the three other states exactly one of these roots is active, so a new state
                // needs its own root here or the card shows none of them.
                CollectableRoot.IsActive = state == DistrictQuestRewardState.Collected;
                ClaimRoot.IsActive = state == DistrictQuestRewardState.Available;
                DescriptionRoot.IsActive = state == DistrictQuestRewardState.Unavailable;
            }
        );
        OnClick(ClaimButton, () => model.Claim.Execute(model.CharacterSkinId));
    }
}
