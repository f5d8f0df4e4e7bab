/*
 * Builds the shop's shelves each time the window opens and carries a purchase through to its
 * contents. A click on a product leads to WatchAd or Pay, and both end in HandOver, which buys the
 * offer. Plain resources and healing leave the shop open; other contents are claimed in their own
 * window, after which ComeBackTo may reopen the shop. The refresh time in the saved game state
 * ties HandOver, WatchAd and the countdown of the ad chest together.
 */
using System.Globalization;

namespace Korrin.UI.ViewMediators;

/// Fills the shop and grants what the player buys. The sea chest is available again after a while.
public sealed class ShopPopupViewMediator(
    IShopService shopService,
    IAssetDatabase assetDatabase,
    IGameStateStorage gameStateStorage,
    IWindowModelsFactory windowModelsFactory,
    IShopAdsConfiguration shopAdsConfiguration,
    IOfferService offerService,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    IInventoryService inventoryService,
    IPauseService pauseService,
    IContentClaimController contentClaimController,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IDateTimeProvider dateTimeProvider,
    IContentService contentService,
    IUINavigator navigator,
    HeroPages heroPages,
    IPriceService priceService,
    IOfferConfiguration offerConfiguration,
    IContentPackConfiguration contentPackConfiguration,
    IUiHintService hints,
    RewardWords words,
    IHeroesSquadService squad
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    /// Real seconds between two ads.
    private const float OpenCaseThrottleTimeout = 1;
    private const string CashSoundKey = "CashPile";
    private const string TooDear = "ui_hint_message/NotEnoughResource";
    private const string NotHurt = "ui_hint_message/NotHurt";
    /// <summary>
    /// Preview for the ad chest once it has been collected; other products get none.
    /// </summary>
    private static readonly SpriteAssetId TakenChest = new("Shop_Cash_Big");

    private readonly List<IDisposable> _disposables = [];
    private readonly CoroutineContainer _countdown = new();
    private readonly IViewNavigationTrackingService _views = viewNavigationTrackingService;
    private ShopPopupViewModel _viewModel = null!;
    /// <summary>
    /// A moment on the Clock.RealNow scale, shared by all ad products. It starts at 0.
    /// </summary>
    private double _throttleEnd;

    /// <summary>
    /// The refresh time is stored as local time, so the current time is converted likewise before
    /// subtracting. Zero or less means that the chest can be opened.
    /// </summary>
    private TimeSpan RemainingAdTime => gameStateStorage.Get().ShopState.AdRefreshTime - dateTimeProvider.UtcNow.ToLocalTime();

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<ShopPopupViewModel>(this);
        _viewModel.Back.AddListener(Leave);
    }

    protected override void OnEnable()
    {
        _disposables.Add(inventoryService.GetCash().Subscribe(cash => _viewModel.Cash.Value = cash));
        FillCategories();
        _viewModel.Show.Execute(null);
        Analytics.ShopScreenOpened(_views.PreviousViewName);
    }

    protected override void OnDisable()
    {
        // The countdown is started by Make while the shelves are filled, and each opening fills
        // them anew.
        _countdown.Stop();
        _disposables.DisposeAll();
    }

    /// If the shop was opened from the street, the navigator goes back. If it was opened over another window, that window is still open
    /// below it.
    private void Leave()
    {
        if (navigator.IsEqualToLastWindow(_viewModel))
            navigator.Back();
        else
            _viewModel.Hide.Execute(null);
    }

    private bool IsAdChest(string offerId) => offerId == shopAdsConfiguration.OfferId.ToString();

    /// Fills the categories. Empty ones are left out.
    private void FillCategories()
    {
        // Buttons refer to the category models, so both lists are emptied and rebuilt together.
        _viewModel.Categories.Clear();
        _viewModel.Buttons.Clear();
        foreach (
            var group in shopService
                .GetAllProducts()
                .Where(product => !offerService.NeedToHide(product.OfferId))
                .GroupBy(product => product.CategoryInfo.CategoryName)
        )
        {
            // Hidden products are filtered out before grouping, and GroupBy yields no empty
            // groups, so there is a first product here, and a category whose products are all
            // hidden does not appear.
            var info = group.First().CategoryInfo;
            var category = new ShopCategoryViewModel
            {
                CategoryName = info.CategoryName.ToString()!,
                LocalizedCategoryNameKey = info.LocalizedCategoryNameKey.ToString()!,
            };
            foreach (var product in InColumns(group))
                category.Products.Add(Make(product));
            var button = new ShopCategoryButtonViewModel { Category = category, Icon = info.ButtonIconId.ToString()! };
            button.Select.AddListener(() => _viewModel.SelectCategory.Execute(category.CategoryName));
            _viewModel.Categories.Add(category);
            _viewModel.Buttons.Add(button);
        }
    }

    /// The products row by row, each in its own column. The column is an int on purpose: queries over an enum would have to be compiled
    /// while the shop opens.
    private static IEnumerable<ShopProduct> InColumns(IEnumerable<ShopProduct> products)
    {
        // Columns are queues sorted by column number; OrderBy is stable, so products within a
        // column keep the order of the shop. With A, B, C in the first column and D in the second,
        // the result is A, D, B, C.
        var columns = products.OrderBy(ColumnOf).GroupBy(ColumnOf).Select(column => new Queue<ShopProduct>(column)).ToList();
        while (columns.Count > 0)
        {
            foreach (var column in columns)
                yield return column.Dequeue();
            // Emptied columns are removed only after the pass, because the list must not change
            // while foreach runs over it. This also ensures that each Dequeue finds a product.
            columns.RemoveAll(column => column.Count == 0);
        }

        static int ColumnOf(ShopProduct product) => (int)product.VisualInfo.OrderingInShopCategory;
    }

    private RegularShopProductViewModel Make(ShopProduct product)
    {
        // A product with another kind of visual info stops the filling of the shop with an
        // exception.
        var info =
            product.VisualInfo as IRegularShopProductVisualInfo
            ?? throw new NotSupportedException($"The shop visual config type {product.VisualInfo.GetType().Name} is not supported");
        // Missing texts become empty. Cash is 0 for ad products and for prices without cash, and
        // ResourceAmount is 0 for offers drawn at random, whose result is not known beforehand.
        var model = new RegularShopProductViewModel
        {
            OfferId = product.OfferId.ToString()!,
            Size = info.Size,
            FrameColor = info.FrameColor,
            BackgroundSprite = Find(info.BackgroundSpriteId),
            ContentPreview = Find(info.ContentPreviewId),
            ContentCollectedPreview = IsAdChest(product.OfferId.ToString()!) ? Find(TakenChest) : null,
            PriceButtonSprite = Find(info.PriceButtonSpriteId),
            LocalizedPriceKey = info.LocalizedPriceKey?.ToString() ?? "",
            Cash = product.ForAd ? 0 : (product.Price as ResourcePrice)?.FindResource<Cash>()?.Amount ?? 0,
            LocalizedLabelKey = info.LocalizedLabelKey?.ToString() ?? "",
            LocalizedOfferDescriptionKey = info.LocalizedOfferDescriptionKey?.ToString() ?? "",
            LocalizedStickyNoteKey = info.LocalizedStickyNoteKey?.ToString() ?? "",
            ResourceAmount = IsDrawn(product.OfferId) ? 0 : AmountIn(product.OfferId),
        };
        model.TryBuy.AddListener(_ =>
        {
            if (product.ForAd)
                WatchAd(model);
            else
                Pay(product, model);
        });
        if (IsAdChest(model.OfferId))
            _countdown.Start(CountDown(model));
        return model;
    }

    /// Whether the contents of the offer are drawn at random.
    private bool IsDrawn(OfferId offer) => !contentPackConfiguration.ShouldDropAll(offerConfiguration.GetContentPack(offer));

    /// <summary>
    /// Only the first resource in the offer counts; an offer without one gives 0.
    /// </summary>
    private int AmountIn(OfferId offer) =>
        offerService.GetContent(offer).Select(item => item.Content).OfType<ResourceContent>().FirstOrDefault()?.Resource.Amount ?? 0;

    /// <summary>
    /// Unlike GetSprite, this lets a sprite that cannot be found leave the picture empty.
    /// </summary>
    private Sprite? Find(SpriteAssetId? id) => id is not null && assetDatabase.TryGetSprite(id, out var sprite) ? sprite : null;

    /// <summary>
    /// Updates the chest at once and then every second. With 2 minutes and 5 seconds left the text
    /// is 2:05; when the time is up it is empty and the chest can be taken again.
    /// </summary>
    private Routine CountDown(RegularShopProductViewModel chest)
    {
        while (true)
        {
            var left = RemainingAdTime;
            chest.IsCollected.Value = left > TimeSpan.Zero;
            chest.AdsTimer.Value =
                left > TimeSpan.Zero ? string.Create(CultureInfo.InvariantCulture, $"{left.Minutes}:{left.Seconds:00}") : "";
            yield return Wait.RealSeconds(1);
        }
    }

    private void WatchAd(RegularShopProductViewModel product)
    {
        // The first test holds back ad clicks on any product: after a click at 10.0, others are
        // ignored until 11.0. The second concerns only the chest, and reads the time afresh
        // instead of relying on the countdown's last update.
        if (Clock.RealNow < _throttleEnd || IsAdChest(product.OfferId) && RemainingAdTime > TimeSpan.Zero)
            return;
        _throttleEnd = Clock.RealNow + OpenCaseThrottleTimeout;
        // The wrapper serves all products, so it is released from the previous button and tied to
        // this one before the click is passed on. While this button is still processing, its setup
        // is left alone. HandOver runs only through OnSuccess.
        if (!product.WatchAdButton.IsProcessing.Value)
        {
            var placement = IsAdChest(product.OfferId) ? RewardedPlacementName.StoreCase : RewardedPlacementName.ShopSkin;
            rewardedAdProcessingUiWrapper.Dispose(false);
            rewardedAdProcessingUiWrapper.Initialize(
                product.WatchAdButton,
                new() { Placement = placement, OnSuccess = _ => HandOver(product) }
            );
        }
        product.WatchAdButton.Click.Execute();
    }

    private void Pay(ShopProduct product, RegularShopProductViewModel model)
    {
        // The price is checked before the health, so a player who lacks the money is told that
        // first. The second refusal needs full health and an offer of nothing but healing; a mixed
        // offer can be bought at full health. Nothing is paid here, as the purchase itself happens
        // in HandOver.
        if (!priceService.CanPayPrice(product.Price))
            Refuse(TooDear);
        else if (
            squad.SelectedMember.HealthNormalized.Value >= 1
            && offerService.GetContent(product.OfferId).All(item => item.Content is HealCharacterContent)
        )
            Refuse(NotHurt);
        else
            HandOver(model);

        // The hint appears at the product's card, so the model must already have its scene object.
        void Refuse(string reason) => hints.Show(model.SceneObject!.Transform.Position, reason);
    }

    private void HandOver(RegularShopProductViewModel product)
    {
        // The tokens have to be earned before Buy, so that an offer priced in them can be paid
        // for.
        contentService.EarnAdTokens(shopService.GetProduct(new(product.OfferId)).Price); // none if the price is in cash
        var contents = offerService.Buy(new(product.OfferId));
        // The wait starts with the purchase and is saved at once. With CooldownMinutes at 30, a
        // chest taken at 12:00 is available again at 12:30.
        if (IsAdChest(product.OfferId))
        {
            gameStateStorage.Get().ShopState.AdRefreshTime = dateTimeProvider
                .UtcNow.ToLocalTime()
                .AddMinutes(shopAdsConfiguration.CooldownMinutes);
            gameStateStorage.Save();
        }
        // The card has already shown these contents, so no window follows, and the player stays in the shop. The counter shows only cash: for
        // anything else there is a line at the card.
        if (!IsDrawn(new(product.OfferId)) && contents.All(content => content is ResourceContent or HealCharacterContent))
        {
            GlobalAudioPlayer.PlaySFX(CashSoundKey);
            // When there is nothing to tell, the sound is the only reply.
            if (words.Tell(contents) is { Length: > 0 } receipt)
                hints.Show(product.SceneObject!.Transform.Position, receipt);
            return;
        }
        // Category and window below are read before Leave, which can change the navigator's last
        // window. If that is the heroes screen, the shop lies over it, and a bought outfit is
        // remembered for the way back.
        var shelf = shopService.GetProduct(new(product.OfferId)).CategoryInfo.CategoryName;
        var isOverHeroes = navigator.IsEqualToLastWindow(windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true));
        var outfit = isOverHeroes ? contents.OfType<CharacterSkinContent>().FirstOrDefault() : null;
        // While the shop is open, because in the street the window would wait for a rest.
        contentClaimController.ClaimContent(contents, () => ComeBackTo(shelf, outfit), typeof(SkillContent));
        // Leaving comes after the claim; ComeBackTo is only passed along as a callback.
        Leave();
    }

    /// Opens the shop again at the same category. A player who came from a hero's outfits returns there instead.
    private void ComeBackTo(ShopCategoryName shelf, CharacterSkinContent? outfit)
    {
        // Does nothing if the shop is already open again or the player is now in some view other
        // than the battle screen.
        if (IsEnabled || !_views.IsCurrentViewBattleScreen)
            return;
        if (outfit is not null)
        {
            // The outfit's own window may have led there already.
            if (_views.PreviousViewName != nameof(HeroesScreenViewMediator))
                heroPages.ShowOutfits(outfit.CharacterSkinId);
            return;
        }
        // Showing comes first, because OnEnable rebuilds the categories among which the shelf is
        // then selected.
        navigator.Show(_viewModel);
        _viewModel.SelectCategory.Execute(shelf.ToString()!);
    }
}
