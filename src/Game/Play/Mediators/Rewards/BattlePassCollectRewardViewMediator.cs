namespace Korrin.UI.ViewMediators;

/// Takes the rewards of the logbook, page after page of one side, and shows each of them.
public sealed class BattlePassCollectRewardViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IPopupProvider popupProvider,
    IScreenProvider screenProvider,
    LogbookCollector collector,
    LogbookRewards rewards,
    IContentItemViewModelFactory items,
    IGadgetService gadgetService,
    ICharacterSkinService characterSkinService,
    HeroPages heroPages,
    CashFlight cashFlight,
    IAdsService adsService,
    IAssetDatabase assetDatabase,
    IBattlePassSequenceConfiguration battlePassSequenceConfiguration
) : GiftViewMediator<BattlePassCollectRewardViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string GiftSoundKey = "New Spell Unlocked";

    private BattlePassSequenceId _side = BattlePassSequenceId.Free;
    private LogbookReward _shown = null!;

    /// Cash that was taken, but has not flown to its counter yet.
    private int _cash;

    /// The logbook's model. The logbook is hidden while the street is shown.
    private BattlePassScreenModel Logbook => screenProvider.GetModel<BattlePassScreenModel>();

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.TryGet.AddListener(TakeNext);
        ViewModel.Equip.AddListener(Equip);
        ViewModel.Close.AddListener(Close);
    }

    public void Collect(BattlePassSequenceId side, int level)
    {
        _side = side;
        if (collector.Take(side, level) is not { } given)
            return;
        if (given is ResourceContent { Resource: Cash cash })
            _cash += cash.Amount;
        Show(given, level);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        adsService.ThrottleInterstitial(ThrottleReason.ThrottleByRewardedScreen);
        Logbook.MakeInvisible.Execute();
        GlobalAudioPlayer.PlaySFX(GiftSoundKey);
    }

    protected override void OnDisable()
    {
        rewards.Hide();
        Logbook.MakeVisible.Execute();
    }

    private void Show(IContent given, int level)
    {
        _shown = rewards.Of(given);
        ViewModel.RewardLevel = collector.NextAfter(_side, level);
        ViewModel.Id.Value = _shown.Id;
        ViewModel.Type.Value = _shown.Type;
        ViewModel.DistrictIcon.Value = assetDatabase.GetSprite(battlePassSequenceConfiguration.GetViewConfig().LogoSpriteAssetId);
        ViewModel.Page.Value = level;
        ViewModel.TitleText.Value = _shown.Title;
        ViewModel.Description.Value = _shown.Amount > 0 ? "" : _shown.Description;
        ViewModel.CashAmount.Value = _shown.Amount;
        ViewModel.IconImage.Value = _shown.Icon;
        ViewModel.ComboViewModels.Show(rewards.WaysToUse(_shown));
        ViewModel.Due.Show(collector.Due(_side).Select(items.CreateItemViewModel));
        rewards.Show(_shown);
        popupProvider.Show<BattlePassCollectRewardViewModel>(null, true);
    }

    private void TakeNext()
    {
        if (collector.IsDue(_side, ViewModel.RewardLevel))
            Collect(_side, ViewModel.RewardLevel);
        else
            Close();
    }

    private void Close()
    {
        ViewModel.Hide.Execute(null);
        if (_cash > 0)
            cashFlight.Start(_cash);
        _cash = 0;
    }

    private void Equip()
    {
        Close();
        if (_shown.Type == RewardViewType.Gadget)
        {
            gadgetService.ForceEquipGadget(new(_shown.Id));
            heroPages.ShowGadget(new(_shown.Id));
        }
        else if (_shown.Outfit is { } outfit)
        {
            characterSkinService.Wear(outfit);
            heroPages.ShowOutfits(outfit);
        }
        else
            heroPages.Show(_shown.Hero.Id, TabType.Details);
    }
}
