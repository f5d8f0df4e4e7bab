namespace Korrin.UI.ViewMediators;

/// Takes what the logbook holds, page after page of one side, and shows each thing by itself.
public sealed class BattlePassCollectRewardViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IPopupProvider popupProvider,
    IScreenProvider screenProvider,
    IBattlePassProvider battlePassProvider,
    IBattlePassSequenceService battlePassSequenceService,
    LogbookRewards rewards,
    StreetStage stage,
    IContentItemViewModelFactory items,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider,
    IGadgetService gadgetService,
    ICharacterSkinService characterSkinService,
    IViewCharacterSelectionProvider selectionProvider,
    IViewGadgetSelectionProvider gadgetSelectionProvider,
    ICharacterSkinUnlockNotificationService skinNotifications,
    ISignalObserver signalObserver,
    IViewAnchorProviderService anchors,
    IResourceViewConfiguration resourceViewConfiguration
) : GiftViewMediator<BattlePassCollectRewardViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string GiftSoundKey = "New Spell Unlocked";

    private readonly IWindowModelsFactory _windowModelsFactory = windowModelsFactory;
    private BattlePassSequenceId _side = BattlePassSequenceId.Free;
    private LogbookReward _shown = null!;

    /// Taken, but not yet flown to the purse.
    private int _cash;

    /// The street takes its place meanwhile.
    private BattlePassScreenModel Logbook => screenProvider.GetModel<BattlePassScreenModel>();
    private BattlePassSequence Side => battlePassProvider.Get().GetSequence(_side);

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
        // It is shown here; nobody need tell of it again.
        if (battlePassSequenceService.GetReward(side, level).RewardContent.Content is CharacterSkinProgressionRewardContent outfit)
            skinNotifications.ExcludeSkinFromNotifications(outfit.CharacterSkinId);
        if (battlePassSequenceService.CollectReward(side, level) is not { } given)
            return;
        if (given is ResourceContent { Resource: Cash cash })
            _cash += cash.Amount;
        if (given is SkillContent skill && characterProvider.Find(skill.SkillId) is { } owner)
            Analytics.SkillUnlocked(
                owner.Id.ToString()!,
                skill.SkillId.ToString()!,
                skillProvider.GetAllObtainedSkills(owner.Id).Count,
                false
            );
        signalObserver.Fire(new BattlePassRewardCollectedSignal(side == BattlePassSequenceId.Premium, level, given));
        Show(given, level);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Logbook.MakeInvisible.Execute();
        GlobalAudioPlayer.PlaySFX(GiftSoundKey);
    }

    protected override void OnDisable()
    {
        stage.Close();
        Logbook.MakeVisible.Execute();
    }

    private void Show(IContent given, int level)
    {
        _shown = rewards.Of(given);
        ViewModel.RewardLevel = Side.FindNextRewardLevel(level);
        ViewModel.Id.Value = _shown.Id;
        ViewModel.Type.Value = _shown.Type;
        ViewModel.Page.Value = level;
        ViewModel.TitleText.Value = _shown.Title;
        ViewModel.Description.Value = _shown.Amount > 0 ? "" : _shown.Description;
        ViewModel.CashAmount.Value = _shown.Amount;
        ViewModel.IconImage.Value = _shown.Icon;
        ViewModel.ComboViewModels.Show(_shown.Skill is { } skill ? SkillComboViewModel.Of(skillProvider.Get(skill).ComboSequence) : []);
        ViewModel.Due.Show(
            battlePassSequenceService
                .GetRewards(_side)
                .Where(reward => Side.CanCollectReward(reward.Level))
                .Select(reward => items.CreateItemViewModel(reward.RewardContent))
        );
        rewards.Show(_shown);
        popupProvider.Show<BattlePassCollectRewardViewModel>(null, true);
    }

    private void TakeNext()
    {
        if (Side.CanCollectReward(ViewModel.RewardLevel))
            Collect(_side, ViewModel.RewardLevel);
        else
            Close();
    }

    private void Close()
    {
        ViewModel.Hide.Execute(null);
        if (_cash > 0)
            _windowModelsFactory
                .Build<MoveResourcePopupViewModel>(asSingle: true)
                .MoveResources.Execute(CashFlight.To(anchors, resourceViewConfiguration, anchors.GetDefault()?.Transform, _cash), null);
        _cash = 0;
    }

    private void Equip()
    {
        Close();
        var tab = TabType.Details;
        if (_shown.Type == RewardViewType.Gadget)
        {
            gadgetService.ForceEquipGadget(new(_shown.Id));
            tab = TabType.Gadgets;
        }
        else if (_shown.Outfit is { } outfit)
        {
            if (characterSkinService.CanObtainSkin(outfit))
                characterSkinService.ObtainSkin(outfit);
            if (characterSkinService.CanSelectSkin(outfit))
                characterSkinService.SelectSkin(outfit);
            tab = TabType.Skins;
        }
        if (navigator.TryShowHero(characterProvider, selectionProvider, _shown.Hero.Id, tab) && tab == TabType.Gadgets)
            gadgetSelectionProvider.SelectGadget(new(_shown.Id));
    }
}
