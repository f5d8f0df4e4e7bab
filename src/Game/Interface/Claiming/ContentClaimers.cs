/*
 * Turns content that the player has been given into windows. ContentClaimController hands an item
 * to the claimers whose Knows accepts it; a claimer fills its window, shows it and waits until it
 * is hidden. Resources take one more step through ResourceContentClaimer to the resource claimers,
 * which share the window of ResourceGift with healing, empty rewards and CashAndMore. A result of
 * false means that no window was shown, and the controller then leaves out its onClaimed action.
 */
namespace Korrin.UI;

/// Knows the window for one kind of content.
public interface IContentClaimer
{
    /// Whether it shows this kind of content.
    bool Knows(IContent content);

    /// True when the player has seen the window and it is closed; false at once when there is nothing to show.
    Task<bool> HandleClaimAsync(IContent content);
}

public abstract class AbstractContentClaimer<TContent> : IContentClaimer
    where TContent : class, IContent
{
    public bool Knows(IContent content) => content is TContent;

    /// <summary>
    /// Content of another type gives false instead of a failed cast, so calling this without asking
    /// Knows first does no harm.
    /// </summary>
    public Task<bool> HandleClaimAsync(IContent content) =>
        content is TContent own ? HandleClaimInternalAsync(own) : Task.FromResult(false);

    protected abstract Task<bool> HandleClaimInternalAsync(TContent content);
}

/// Knows the window for one kind of resource.
public interface IResourceClaimer
{
    Task<bool> HandleClaimAsync(IResource resource);
}

public sealed class ResourceContentClaimer(IReadOnlyList<IResourceClaimer> claimers) : AbstractContentClaimer<ResourceContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(ResourceContent content)
    {
        // The loop goes on after a claimer has shown its window, and the await keeps the next one
        // from starting before that window is closed. One true is enough for the result; with no
        // claimers it is false.
        var isSeen = false;
        foreach (var claimer in claimers)
            isSeen |= await claimer.HandleClaimAsync(content.Resource);
        return isSeen;
    }
}

public sealed class CashClaimer(ResourceGift gift) : IResourceClaimer
{
    public Task<bool> HandleClaimAsync(IResource resource) =>
        resource is Cash { Amount: > 0 } ? gift.ShowAsync(new ResourceContent(resource), "") : Task.FromResult(false);
}

/// Trust and pink salt have the window of the cash, with a word on what they are.
public sealed class TrustAndSaltClaimer(ResourceGift gift, RewardWords words) : IResourceClaimer
{
    /// <summary>
    /// Serves rewards in which Gather found no cash to join these resources to. Amounts of zero or
    /// less open no window.
    /// </summary>
    public Task<bool> HandleClaimAsync(IResource resource) =>
        resource is CharacterParts { Amount: > 0 } or Toxin { Amount: > 0 }
            ? gift.ShowAsync(new ResourceContent(resource), words.Tell(resource), words.Introduce([new ResourceContent(resource)]))
            : Task.FromResult(false);
}

/// Shows the cash of a reward, and in the same window its trust and pink salt.
public sealed class CashAndMoreClaimer(ResourceGift gift, RewardWords words) : AbstractContentClaimer<CashAndMore>
{
    /// <summary>
    /// The number and the icon come from the cash alone; the other resources appear in the words
    /// and the introduction.
    /// </summary>
    protected override Task<bool> HandleClaimInternalAsync(CashAndMore content) =>
        gift.ShowAsync(new ResourceContent(content.Cash), words.Tell(content.More), words.Introduce(content.More));
}

public sealed class CashAndMore(Cash cash, IReadOnlyList<IContent> more) : IContent
{
    public Cash Cash => cash;
    public IReadOnlyList<IContent> More => more;

    /// <summary>
    /// Matches by identity, so even a clone, which shares the cash and the list, does not match its
    /// source.
    /// </summary>
    public bool IsMatch(IContent? other) => ReferenceEquals(this, other);

    public IContent Clone() => new CashAndMore(Cash, More);

    /// Puts the trust and the pink salt of a reward together with its first cash.
    public static IReadOnlyList<IContent> Gather(IReadOnlyList<IContent> reward)
    {
        // Without such resources, or without cash above zero, the reward is returned unchanged and
        // its items get their own windows.
        IContent[] more = [.. reward.Where(content => content is ResourceContent { Resource: CharacterParts or Toxin })];
        var first = reward.FirstOrDefault(content => content is ResourceContent { Resource: Cash { Amount: > 0 } });
        if (more.Length == 0 || first is not ResourceContent { Resource: Cash cash })
            return reward;
        // The bundle takes the place of the first cash. Cash 100, Toxin 5, an outfit and Cash 50
        // become a bundle of Cash 100 with Toxin 5, then the outfit, then Cash 50 by itself.
        return [.. reward.Except(more).Select(content => content == first ? new CashAndMore(cash, more) : content)];
    }
}

public sealed class HealClaimer(ResourceGift gift) : AbstractContentClaimer<HealCharacterContent>
{
    protected override Task<bool> HandleClaimInternalAsync(HealCharacterContent content) => gift.ShowAsync(content);
}

/// Shows the window for a reward without content.
public sealed class EmptyClaimer(ResourceGift gift) : AbstractContentClaimer<EmptyContent>
{
    protected override Task<bool> HandleClaimInternalAsync(EmptyContent content) => gift.ShowAsync(content);
}

/// Shows the window for a resource that the player gets, or for content without a window of its own, such as healing.
public sealed class ResourceGift(
    IUINavigator navigator,
    IWindowProvider windowProvider,
    IContentItemViewModelFactory items,
    ResourcesViewSettings resources
)
{
    public Task<bool> ShowAsync(IContent content) =>
        ShowAsync(content, Texts.Get(resources.GetConfig(content)?.ResourceDescriptionLocalizationId.ToString() ?? ""));

    /// <summary>
    /// Fills the window completely before showing it, and returns true once it is hidden. Words and
    /// newcomer are written even when empty or null, so that nothing from an earlier gift can
    /// remain.
    /// </summary>
    public async Task<bool> ShowAsync(IContent content, string words, Introduction? newcomer = null)
    {
        var window = windowProvider.GetScreen<ClaimCashScreenViewModel>();
        var item = items.CreateItemViewModel(content);
        window.IsCash = content is ResourceContent { Resource: Cash };
        window.CashIcon.Value = item.IconSprite.Value;
        // For content that is not a resource the item's amount is left at its initial value. The
        // view shows the number only above zero and otherwise moves the words into its place.
        window.CashAmount.Value = item.Amount.Value;
        window.Words.Value = words;
        window.Newcomer.Value = newcomer;
        await window.ShowAsync(() => navigator.Show<ClaimCashScreenViewModel>());
        return true;
    }
}

public sealed class CharacterSkinContentClaimer(ICharacterSkinNotificationService skins, IWindowProvider windowProvider)
    : AbstractContentClaimer<CharacterSkinContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(CharacterSkinContent content)
    {
        // The wait is on the Hide of the model from GetScreen, so this has to be the same model
        // that the service shows.
        await windowProvider
            .GetScreen<UnlockSkinScreenViewModel>()
            .ShowAsync(() => skins.ShowSkinNotification(content.CharacterSkinId, out _));
        return true;
    }
}

public sealed class CharacterContentClaimer(IWindowProvider windowProvider, ICharacterObtainedScreenConfiguration configuration)
    : AbstractContentClaimer<CharacterContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(CharacterContent content)
    {
        // Returning false for an excluded hero makes the controller go on to the next item without
        // a window.
        if (!configuration.NeedToShowScreen(content.CharacterId))
            return false;
        var window = windowProvider.GetPopup<CharacterObtainedScreenViewModel>(asSingle: true);
        window.CharacterId = content.CharacterId.ToString()!;
        await window.ShowAsync(() => window.TryShow.Execute(null));
        return true;
    }
}

public sealed class SkillContentClaimer(IWindowProvider windowProvider, ISkillFactory skillFactory, IAssetDatabase assetDatabase)
    : AbstractContentClaimer<SkillContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(SkillContent content)
    {
        var window = windowProvider.GetPopup<UnlockSkillScreenViewModel>(asSingle: true);
        // Created only to read its icon and texts for the window; the description goes into Title.
        var skill = skillFactory.Create(content.SkillId, 0);
        window.SkillId.Value = skill.Id.ToString()!;
        window.SkillIcon.Value = assetDatabase.GetSprite(skill.IconId);
        window.SkillName.Value = skill.LocalizedNameKey.ToString()!;
        window.Title.Value = skill.LocalizedDescriptionKey.ToString()!;
        await window.ShowAsync(() => window.TryShow.Execute(null));
        return true;
    }
}

/// Shows no window for a gadget that the player has already found and equipped.
public sealed class GadgetContentClaimer(
    IWindowProvider windowProvider,
    IUINavigator navigator,
    IGadgetConfiguration gadgetConfiguration,
    ISkillProvider skillProvider,
    ICharacterProvider characterProvider,
    IAssetDatabase assetDatabase
) : AbstractContentClaimer<GadgetContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(GadgetContent content)
    {
        // Skipped only if the gadget is already equipped and the content does not ask to equip it
        // at once. If no hero is found for the gadget, the comparison with true fails and the
        // window is shown.
        if (!content.EquipImmediately && characterProvider.Find(content.GadgetId)?.GadgetSet.IsGadgetEquipped(content.GadgetId) == true)
            return false;
        var window = windowProvider.GetScreen<UnlockGadgetScreenViewModel>();
        // The first default skill lends the gadget its icon, name and description, so a gadget
        // needs at least one.
        var skill = skillProvider.Get(gadgetConfiguration.GetDefaultSkills(content.GadgetId)[0]);
        window.GadgetId = content.GadgetId.ToString()!;
        window.GadgetIcon.Value = assetDatabase.GetSprite(skill.IconId);
        window.GadgetName.Value = skill.LocalizedNameKey.ToString()!;
        window.DescriptionKey.Value = skill.LocalizedDescriptionKey.ToString()!;
        var carrier = gadgetConfiguration.GetCharacter(content.GadgetId);
        // Pairs the text key of the hero who carries the gadget with whether the player has that
        // hero yet.
        window.Carrier.Value = ($"hero/{carrier}", characterProvider.GetObtained().Any(hero => hero.Id == carrier));
        await window.ShowAsync(() => navigator.Show<UnlockGadgetScreenViewModel>());
        return true;
    }
}

internal static class ClaimWindowExtensions
{
    /// Completes when the window is hidden, whichever code hides it.
    public static async Task ShowAsync(this IWindowViewModelBase window, Action show)
    {
        // Starts waiting before the window is shown. In the other order, a window hidden during
        // show would be missed and the task would not complete.
        var hidden = window.Hide.WaitEventAsync();
        show();
        await hidden;
    }
}
