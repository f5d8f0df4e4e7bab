/*
 * Fills the outfit tab of the hero screen with one card per outfit and keeps the cards in step
 * with ownership, cash and the selected hero. ShowCharacter rebuilds the cards when the selection
 * changes, while FillAll recomputes the existing ones after a change of cash or a purchase. Fill
 * and TypeOf derive each card's type, and TryGetSkin later acts on that type alone, so the two
 * have to agree. Initialize must come before Enable, and Enable and Disable must alternate,
 * because a second Enable would subscribe again and overwrite the stored listeners.
 */
using System.Globalization;
using R3;

namespace Korrin.UI.ViewMediators;

/// The outfits of the selected hero. Selecting an owned outfit puts it on; selecting another one buys it and puts it on.
public sealed class SkinsScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    ICharacterProvider characterProvider,
    IViewCharacterSelectionProvider selectionProvider,
    IAssetDatabase assetDatabase,
    ICharacterSkinService characterSkinService,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider,
    ICharacterSkinSetProvider characterSkinSetProvider,
    IPriceService priceService,
    IInventoryService inventoryService,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    IContentService contentService,
    IPopupProvider popupProvider,
    IOfferService offerService,
    IShopProductConfiguration shopProducts,
    HeroModels heroModels,
    IUnitStand unitStand
) : IHeroesScreenPart, INeedInitialize
{
    private const string NotHere = "heroes_screen/NotHere";

    private HeroesScreenViewModel _screen = null!;
    private IDisposable? _tabListener;
    private IDisposable? _cashListener;

    private ReactiveList<SkinCellViewModel> Cells => _screen.SkinsSelectViewModel.Skins;

    public void Initialize() => _screen = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);

    /// <summary>
    /// The cards are built before the cash listener starts, so each refresh finds the selected
    /// hero's cards. Skip(1) passes over the tab's first value, so that opening the screen is not
    /// itself reported as a change to the outfit tab.
    /// </summary>
    public void Enable()
    {
        selectionProvider.CharacterSelected += ShowCharacter;
        ShowCharacter(selectionProvider.SelectedCharacterId!);
        _cashListener = inventoryService.GetCash().Subscribe(_ => FillAll());
        _tabListener = _screen
            .CurrentTabType.Skip(1)
            .Where(tab => tab == TabType.Skins)
            .Subscribe(_ => Analytics.SkinScreenOpened(selectionProvider.SelectedCharacterId!.ToString()!));
    }

    public void Disable()
    {
        selectionProvider.CharacterSelected -= ShowCharacter;
        _tabListener?.Dispose();
        _cashListener?.Dispose();
    }

    /// Shows a hero's outfits: first those that can be taken, then those that are owned.
    private void ShowCharacter(CharacterId id)
    {
        // The old cards go first, since the check in Make uses membership in Cells to ignore
        // events from cards of the former hero.
        Cells.Clear();
        var skins = characterSkinSetProvider.Get();
        // Outfits from a daily reward are left out until they are owned. Everything else gets a
        // card, even if it cannot be taken yet.
        var cells = skins
            .GetObtainedSkins(id)
            .Concat(skins.GetNotObtainedSkins(id))
            .Where(skin =>
                characterSkinUnlockerSetProvider.Get().FindUnlocker(skin.Id) is not CharacterSkinDailyRewardUnlocker
                || skins.HasSkin(skin.Id)
            )
            .Select(Make);
        // The sort is stable and puts true before false, so within each group the owned outfits
        // stay ahead of the others. With A and B owned, C free to take and D for cash, the order
        // becomes C, A, B, D.
        foreach (var cell in cells.OrderByDescending(cell => cell.CellType.Value == CharacterSkinCellType.Get))
            Cells.Add(cell);
        Mark(characterProvider.Get(id).CurrentSkin);
    }

    /// <summary>
    /// Compares ids as text, because a card stores its outfit's id as a string. With null no card
    /// is selected.
    /// </summary>
    private void Mark(CharacterSkinId? worn)
    {
        foreach (var cell in Cells)
            cell.IsSelected.Value = cell.SkinId.Value == worn?.ToString();
    }

    /// <summary>
    /// Wires the listeners before the first Fill; the caller adds the card to Cells afterwards. The
    /// listeners belong to the card, so a rebuild simply makes new ones.
    /// </summary>
    private SkinCellViewModel Make(CharacterSkin skin)
    {
        var cell = new SkinCellViewModel
        {
            SkinId = { Value = skin.Id.ToString()! },
            Icon = { Value = assetDatabase.GetSprite(skin.IconId) },
        };
        cell.TryGetSkin.AddListener(TryGetSkin);
        // A card that is gone belongs to the hero who was selected before.
        cell.IsTriedOn.Skip(1).Where(_ => Cells.Contains(cell)).Subscribe(isTriedOn => ShowOnStand(isTriedOn ? skin.Id : null));
        Fill(cell, skin);
        return cell;
    }

    /// Shows the selected hero in this outfit, or else in the own one.
    private void ShowOnStand(CharacterSkinId? outfit)
    {
        var hero = characterProvider.Get(selectionProvider.SelectedCharacterId!);
        // Null means that the trial has ended, and the hero's current outfit is shown again.
        var (preset, skin, worn) = heroModels.Of(hero, outfit ?? hero.CurrentSkin!);
        unitStand.SetCharacter(preset, skin, worn);
    }

    /// <summary>
    /// Reuses the cards instead of rebuilding them, so their order and selection stay as they are.
    /// An outfit that has just been bought therefore keeps its place until the next ShowCharacter.
    /// </summary>
    private void FillAll()
    {
        var skins = characterSkinSetProvider.Get();
        foreach (var cell in Cells)
            Fill(cell, skins.GetSkin(new(cell.SkinId.Value)));
    }

    private void Fill(SkinCellViewModel cell, CharacterSkin skin)
    {
        // Cards are refilled many times, so the texts and the icon of the former type are cleared
        // before TypeOf writes those of the new one. Ownership is checked first and overrules
        // every unlocker and price.
        cell.Price.Value = "";
        cell.GoalDescriptionKey.Value = null;
        cell.GoalIcon = null;
        cell.CellType.Value = characterSkinSetProvider.Get().HasSkin(skin.Id) ? CharacterSkinCellType.Obtained : TypeOf(cell, skin);
    }

    /// <summary>
    /// Chooses the card's type and writes the details that go with it. An unlocker whose goal is
    /// already met matches none of the guarded cases and falls through to the price below, whereas
    /// shop and event outfits are settled in the switch and never reach it.
    /// </summary>
    private CharacterSkinCellType TypeOf(SkinCellViewModel cell, CharacterSkin skin)
    {
        switch (characterSkinUnlockerSetProvider.Get().FindUnlocker(skin.Id))
        {
            case CharacterSkinCompositeGoalUnlocker unlocker when !unlocker.CanUnlock():
                cell.GoalDescriptionKey.Value = unlocker.GoalLocalizedDescriptionKey?.ToString();
                return CharacterSkinCellType.CompositeGoal;
            case CharacterSkinGoalUnlocker unlocker when !unlocker.CanUnlock():
                cell.GoalCount = unlocker.Goal.Target;
                cell.GoalIcon = unlocker.GoalIconId.ToString();
                // A goal with 3 of 10 steps done shows "3/10".
                cell.Price.Value = string.Create(CultureInfo.InvariantCulture, $"{unlocker.Goal.Current}/{unlocker.Goal.Target}");
                cell.GoalDescriptionKey.Value = unlocker.GoalLocalizedDescriptionKey?.ToString();
                return CharacterSkinCellType.Goal;
            case CharacterSkinProgressionRewardUnlocker unlocker when !unlocker.CanUnlock():
                cell.Price.Value = Texts.Get(unlocker.LocalizedNameKey.ToString()!);
                cell.GoalIcon = unlocker.NameIconId.ToString();
                cell.GoalDescriptionKey.Value = unlocker.LocalizedDescriptionKey.ToString();
                return CharacterSkinCellType.Goal;
            // This case must stand before the plain shop case: with no offer on sale the card
            // explains itself like a goal instead of leading to the shop.
            case CharacterSkinShopUnlocker shop when !shop.OfferIds.Any(IsOnSale):
                cell.GoalDescriptionKey.Value = characterProvider.Find(skin.Id) is null ? NotHere : "logbook/OutfitStory";
                return CharacterSkinCellType.Goal;
            case CharacterSkinShopUnlocker:
                return CharacterSkinCellType.Shop;
            case CharacterSkinEventMissionUnlocker:
                cell.GoalDescriptionKey.Value = "logbook/OutfitStory";
                return CharacterSkinCellType.EventMission;
        }
        // Any other kind of price ends in an exception. Owned outfits do not get this far, because
        // Fill does not call TypeOf for them.
        var price = skin.Price as ResourcePrice ?? throw new NotSupportedException("Not supported skin price.");
        // An outfit with a price is sold only to players who have its hero.
        if (
            characterProvider.Find(skin.Id) is null
            && price.Resources.Any(resource => resource is Cash { Amount: > 0 } or AdToken { Amount: > 0 })
        )
        {
            cell.GoalDescriptionKey.Value = NotHere;
            return CharacterSkinCellType.Goal;
        }
        // Cash comes before ad tokens, so a price with positive amounts of both gives a cash card.
        // If neither amount is above zero, the outfit is free to take.
        if (price.FindResource<Cash>() is { Amount: > 0 } cash)
        {
            cell.Price.Value = Texts.Number(cash.Amount);
            // TryGetSkin relies on this flag to choose between buying and opening the shop. It
            // stays current because FillAll runs whenever the cash changes.
            cell.CanPay.Value = priceService.CanPayPrice(price);
            return CharacterSkinCellType.Cash;
        }
        return price.FindResource<AdToken>() is { Amount: > 0 } ? CharacterSkinCellType.Ad : CharacterSkinCellType.Get;
    }

    private bool IsOnSale(OfferId offer) => shopProducts.GetAllProducts().Contains(offer) && !offerService.NeedToHide(offer);

    /// <summary>
    /// Acts on the type that the last Fill stored. A goal card has no case here, so selecting it
    /// does nothing.
    /// </summary>
    private void TryGetSkin(SkinCellViewModel cell)
    {
        switch (cell.CellType.Value)
        {
            // Must precede the next case, which also accepts cash cards and would try to buy the
            // outfit without enough money.
            case CharacterSkinCellType.Cash when !cell.CanPay.Value:
                popupProvider.OpenShop(ShopCategoryName.Currency);
                break;
            case CharacterSkinCellType.Obtained or CharacterSkinCellType.Get or CharacterSkinCellType.Cash:
                Wear(new(cell.SkinId.Value));
                break;
            case CharacterSkinCellType.Ad:
                WatchAd(cell);
                break;
            // The unlocker is looked up again, because the card does not keep the offers. The list
            // must not be empty, since the first offer decides which shop category opens.
            case CharacterSkinCellType.Shop
                when characterSkinUnlockerSetProvider.Get().FindUnlocker(new(cell.SkinId.Value))
                    is CharacterSkinShopUnlocker { OfferIds: { Count: > 0 } offers }:
                popupProvider
                    .Show<ShopPopupViewModel>(null, true)
                    .SelectAvailableOffer.Execute(
                        shopProducts.GetCategoryInfo(offers[0]).CategoryName.ToString()!,
                        [.. offers.Select(offer => offer.ToString()!)]
                    );
                break;
            case CharacterSkinCellType.EventMission or CharacterSkinCellType.CompositeGoal:
                _screen.Back.Execute();
                break;
        }
    }

    private void WatchAd(SkinCellViewModel cell)
    {
        // One wrapper serves all the cards, so it is tied to the clicked card before each new ad.
        // While this card's ad is being processed the binding is kept, and the click is merely
        // passed on.
        if (!cell.WatchAdButton.IsProcessing.Value)
        {
            rewardedAdProcessingUiWrapper.Dispose(false);
            rewardedAdProcessingUiWrapper.Initialize(
                cell.WatchAdButton,
                new() { Placement = RewardedPlacementName.Skins, OnSuccess = _ => WearWatched(new(cell.SkinId.Value)) }
            );
        }
        cell.WatchAdButton.Click.Execute();
    }

    private void WearWatched(CharacterSkinId id)
    {
        // The outfit's price is credited as ad tokens before Wear is called, so that they are
        // there when the outfit is taken.
        contentService.EarnAdTokens(characterSkinSetProvider.Get().GetSkin(id).Price);
        Wear(id);
    }

    /// <summary>
    /// Taking and putting on share this path for owned, free, cash and ad outfits. The cards are
    /// refilled because the outfit may have just become owned, and the mark then moves to it.
    /// </summary>
    private void Wear(CharacterSkinId id)
    {
        characterSkinService.Wear(id);
        FillAll();
        Mark(id);
        // Heroes whom the player does not have yet show the outfit only on the stand.
        if (characterProvider.Find(id) is null)
            ShowOnStand(id);
    }
}
