namespace Korrin.UI;

/// Knows the window for one kind of content.
public interface IContentClaimer
{
    /// Whether it shows this kind of content.
    bool Knows(IContent content);

    /// True when the player has seen it and the window is closed; false at once when there is nothing to show.
    Task<bool> HandleClaimAsync(IContent content);
}

public abstract class AbstractContentClaimer<TContent> : IContentClaimer
    where TContent : class, IContent
{
    public bool Knows(IContent content) => content is TContent;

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
        var isSeen = false;
        foreach (var claimer in claimers)
            isSeen |= await claimer.HandleClaimAsync(content.Resource);
        return isSeen;
    }
}

public sealed class CashClaimer(IUINavigator navigator, IWindowProvider windowProvider, IContentItemViewModelFactory items)
    : IResourceClaimer
{
    public async Task<bool> HandleClaimAsync(IResource resource)
    {
        if (resource is not Cash { Amount: > 0 } cash)
            return false;
        var window = windowProvider.GetScreen<ClaimCashScreenViewModel>();
        var item = items.CreateItemViewModel(new ResourceContent(cash));
        window.CashIcon.Value = item.IconSprite.Value;
        window.CashAmount.Value = item.Amount.Value;
        await window.ShowAsync(() => navigator.Show<ClaimCashScreenViewModel>());
        return true;
    }
}

/// The window of an outfit leads on to the hero whom it fits: the player is done with it when they come back from there.
public sealed class CharacterSkinContentClaimer(
    ICharacterSkinNotificationService skins,
    IWindowProvider windowProvider,
    IViewNavigationTrackingService views
) : AbstractContentClaimer<CharacterSkinContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(CharacterSkinContent content)
    {
        await windowProvider
            .GetScreen<UnlockSkinScreenViewModel>()
            .ShowAsync(() => skins.ShowSkinNotification(content.CharacterSkinId, out _));
        await Wait.Until(() => views.IsCurrentViewBattleScreen);
        return true;
    }
}

public sealed class CharacterContentClaimer(IWindowProvider windowProvider, ICharacterObtainedScreenConfiguration configuration)
    : AbstractContentClaimer<CharacterContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(CharacterContent content)
    {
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
        var skill = skillFactory.Create(content.SkillId, 0);
        window.SkillId.Value = skill.Id.ToString()!;
        window.SkillIcon.Value = assetDatabase.GetSprite(skill.IconId);
        window.SkillName.Value = skill.LocalizedNameKey.ToString()!;
        window.Title.Value = skill.LocalizedDescriptionKey.ToString()!;
        await window.ShowAsync(() => window.TryShow.Execute(null));
        return true;
    }
}

/// Whoever has found a gadget before its window came, and taken it along, needs no window.
public sealed class GadgetContentClaimer(
    IWindowProvider windowProvider,
    IUINavigator navigator,
    IGadgetConfiguration gadgetConfiguration,
    ISkillProvider skillProvider,
    ICharacterProvider characterProvider,
    IAssetDatabase assetDatabase,
    IViewNavigationTrackingService views
) : AbstractContentClaimer<GadgetContent>
{
    protected override async Task<bool> HandleClaimInternalAsync(GadgetContent content)
    {
        if (!content.EquipImmediately && characterProvider.Find(content.GadgetId)?.GadgetSet.IsGadgetEquipped(content.GadgetId) == true)
            return false;
        var window = windowProvider.GetScreen<UnlockGadgetScreenViewModel>();
        var skill = skillProvider.Get(gadgetConfiguration.GetDefaultSkills(content.GadgetId)[0]);
        window.GadgetId = content.GadgetId.ToString()!;
        window.GadgetIcon.Value = assetDatabase.GetSprite(skill.IconId);
        window.GadgetName.Value = skill.LocalizedNameKey.ToString()!;
        window.DescriptionKey.Value = skill.LocalizedDescriptionKey.ToString()!;
        var carrier = gadgetConfiguration.GetCharacter(content.GadgetId);
        window.Carrier.Value = ($"hero/{carrier}", characterProvider.GetObtained().Any(hero => hero.Id == carrier));
        await window.ShowAsync(() => navigator.Show<UnlockGadgetScreenViewModel>());
        await Wait.Until(() => views.IsCurrentViewBattleScreen);
        return true;
    }
}

internal static class ClaimWindowExtensions
{
    /// Done when the window is hidden, by whomever.
    public static async Task ShowAsync(this IWindowViewModelBase window, Action show)
    {
        var hidden = window.Hide.WaitEventAsync();
        show();
        await hidden;
    }
}
