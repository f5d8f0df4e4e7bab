/*
 * Builds the skills of one owner as tiers of cells, shows the chosen cell in the details and lets
 * the player learn a skill for its price or after an ad. Selecting an owner rebuilds the tree; a
 * change of cash or a learnt skill refreshes it. An attempt goes through OnTryObtainSkill to the
 * Learn routine, which obtains the skill first and animates its cell afterwards. While that
 * routine plays, refreshes and further attempts are ignored. The subclasses supply the tree, the
 * root skills and the analytics for heroes and for gadgets. Initialize must run before Enable,
 * because it finds the tree.
 */
using System.Globalization;

namespace Korrin.UI.ViewMediators;

/// Fills a tree of skills and lets the player learn them. TObtained is the signal for a learnt skill.
public abstract class SkillTreeViewMediatorBase<TOwnerId, TObtained>(
    IViewSkillOwnerSelectionProvider selectionProvider,
    ISkillServiceBase<TOwnerId> skillService,
    ISkillProvider skillProvider,
    IInventoryService inventoryService,
    IWindowModelsFactory windowModelsFactory,
    IPopupProvider popupProvider,
    IResourceViewConfiguration resourceViewConfiguration,
    ISignalObservable signalObservable,
    InputLocker inputLocker,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    FreeLessons freeLessons
) : IHeroesScreenPart, INeedInitialize, IDisposable
    where TOwnerId : class
{
    private const string UnlockSoundKey = "unlockAbility";

    /// Real seconds.
    private const float LearnSeconds = 0.4f;
    /// <summary>
    /// The cell keeps its colour for this long before the tree is filled again.
    /// </summary>
    private const float RestSeconds = 0.1f;

    /// <summary>
    /// Also serves as a lock: while it plays, reading a cell, refreshing, paying and starting an ad
    /// do nothing.
    /// </summary>
    private readonly CoroutineContainer _learning = new();
    private readonly CoroutineContainer _countdown = new();

    /// <summary>
    /// Holds the cash subscription of the present tree. The next owner replaces it.
    /// </summary>
    private readonly List<IDisposable> _disposables = [];
    private SkillTreeViewModel _tree = null!;

    protected HeroesScreenViewModel HeroesScreenViewModel { get; private set; } = null!;

    protected ISkillProvider Skills => skillProvider;

    private SkillDetailsViewModel Details => _tree.SkillDetailsViewModel;
    private IEnumerable<SkillViewModel> Cells => _tree.Skills.SelectMany(tier => tier);
    private SkillViewModel? Chosen => Cells.FirstOrDefault(cell => cell.IsSelected.Value);

    public void Initialize()
    {
        HeroesScreenViewModel = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);
        _tree = GetSkillTreeViewModel();
        Details.TryObtainForPrice.AddListener(skill => OnTryObtainSkill(skill, isForFree: false));
        Details.AdsClick.AddListener(AdsClick);
        _tree.Read.AddListener(read =>
        {
            // Without a cell, the details return to the chosen one.
            if ((read ?? Chosen) is { } cell && !_learning.IsPlaying)
                Show(cell);
        });
    }

    public void Enable()
    {
        selectionProvider.SkillOwnerSelected += OnSkillOwnerSelected;
        // The event reports only later selections, so the present owner is filled in by hand.
        OnSkillOwnerSelected(selectionProvider.SelectedSkillOwnerId);
        signalObservable.Subscribe<TObtained>(Refresh);
        _countdown.Start(CountDownToFreeLesson());
    }

    public void Disable()
    {
        selectionProvider.SkillOwnerSelected -= OnSkillOwnerSelected;
        signalObservable.Unsubscribe<TObtained>(Refresh);
        _countdown.Stop();
        _learning.Stop();
    }

    public void Dispose() => _disposables.DisposeAll();

    /// <summary>
    /// Called in Initialize after HeroesScreenViewModel is set, so an override may read that
    /// property.
    /// </summary>
    protected abstract SkillTreeViewModel GetSkillTreeViewModel();
    protected abstract IReadOnlyList<SkillSlot> GetRootSkills(string skillOwnerId);

    /// Whether the hero who would learn the skills has not joined yet.
    protected virtual bool IsForLater => false;

    protected virtual RewardedPlacementName RewardPlacement => RewardedPlacementName.HeroSkillOpen;

    /// <summary>
    /// An override should call this first if it reports what the player owns, because the skill is
    /// obtained here.
    /// </summary>
    protected virtual void OnSkillObtained(SkillId skillId, bool isForFree)
    {
        if (isForFree)
            freeLessons.Take();
        skillService.Obtain(skillId, isForFree);
    }

    /// While a cell fills with colour, the tree keeps its look.
    private void Refresh()
    {
        if (!_learning.IsPlaying)
            FillAll();
    }

    /// Fills all cells again, because a learnt skill may unlock others.
    private void FillAll()
    {
        // All cells come first, because the update of the tree and the details below rely on their
        // new states.
        foreach (var cell in Cells)
            Fill(cell);
        _tree.UpdateSkillTree.Execute(selectionProvider.SelectedSkillOwnerId ?? "");
        if (Chosen is { } chosen)
            Show(chosen);
    }

    private void OnSkillOwnerSelected(string? skillOwnerId)
    {
        // Without an owner the former tree stays as it is.
        if (skillOwnerId is null)
            return;
        // Ends the subscription of the former tree before its cells are replaced.
        _disposables.DisposeAll();
        _tree.Skills = [.. GetTiers(skillOwnerId)];
        _disposables.Add(inventoryService.GetCash().Subscribe(_ => RefreshPrices()));
        _tree.UpdateSkillTree.Execute(skillOwnerId);
        // Chooses the first skill that can be upgraded, tier by tier, or else the very first cell.
        // An owner without skills gets no selection.
        if ((Cells.FirstOrDefault(cell => cell.SkillState.Value == SkillUpgradeState.CanUpgrade) ?? Cells.FirstOrDefault()) is { } first)
            Select(first);
    }

    /// The tree in tiers: each tier holds the skills that follow those of the tier before.
    private IEnumerable<List<SkillViewModel>> GetTiers(string skillOwnerId)
    {
        // If A leads to B and C, and both lead to D, the tiers are A, then B and C, then a single
        // D. Repeats are removed only within a tier, so a skill that is reached at two depths
        // appears twice. The loop ends at an empty tier, so skills must not follow each other in a
        // circle.
        for (
            var tier = GetRootSkills(skillOwnerId);
            tier.Count > 0;
            tier = [.. tier.SelectMany(slot => skillService.GetChildSkills(slot.Skill.Id)).DistinctBy(slot => slot.Skill.Id)]
        )
            yield return [.. tier.Select(Make)];
    }

    private SkillViewModel Make(SkillSlot slot)
    {
        var cell = new SkillViewModel
        {
            ChildrenSkills = [.. skillService.GetChildSkills(slot.Skill.Id).Select(child => child.Skill.Id.ToString()!)],
        };
        cell.SkillId.Value = slot.Skill.Id.ToString()!;
        cell.Icon.Value = slot.Skill.IconId.ToString()!;
        cell.Select.AddListener(Select);
        // Filled before it is returned, because Show copies the price and state flags from the
        // cell.
        Fill(cell);
        return cell;
    }

    private void Fill(SkillViewModel cell)
    {
        // Reads the skill again by its id, so that a refresh sees its new level.
        var skill = skillProvider.Get(new(cell.SkillId.Value));
        cell.Level.Value = skill.Level;
        cell.IsObtained.Value = skill.IsObtained;
        cell.CanUpgradeSkill.Value = CanLearn(skill.Id);
        cell.SkillState.Value = StateOf(skill);
    }

    /// <summary>
    /// The highest level is tested first. A skill that is learnt but not complete counts as
    /// CanUpgrade if it can level up and its parents are learnt; everything else is Locked.
    /// CanLearn is kept apart in CanUpgradeSkill, so a skill may be open and still not affordable.
    /// </summary>
    private SkillUpgradeState StateOf(Skill skill) =>
        skill is { IsObtained: true, HasMaxLevel: true } ? SkillUpgradeState.MaxLevel
        : skill.CanLevelUp() && skillService.HasObtainedParentSkills(skill.Id) ? SkillUpgradeState.CanUpgrade
        : SkillUpgradeState.Locked;

    private bool CanLearn(SkillId skill) => skillService.CanObtain(skill, isForFree: false);

    private void RefreshPrices()
    {
        // Nothing is lost by skipping this: Learn fills all cells when its animation is over.
        if (_learning.IsPlaying)
            return;
        foreach (var cell in Cells)
            cell.CanUpgradeSkill.Value = CanLearn(new(cell.SkillId.Value));
        // The details have no skill until a cell has been shown.
        if (Details.SkillId.Value.Length > 0)
            Details.CanPay.Value = CanLearn(new(Details.SkillId.Value));
    }

    private void Select(SkillViewModel chosen)
    {
        // Exactly the given object is marked and all others are cleared, so at most one cell is
        // selected.
        foreach (var cell in Cells)
            cell.IsSelected.Value = cell == chosen;
        Show(chosen);
        _tree.SelectSkillSlot.Execute(chosen.SkillId.Value);
    }

    private void Show(SkillViewModel cell)
    {
        var skill = skillProvider.Get(new(cell.SkillId.Value));
        Details.SkillId.Value = cell.SkillId.Value;
        Details.SkillName.Value = skill.LocalizedNameKey.ToString()!;
        Details.SkillDescription.Value = skill.LocalizedDescriptionKey.ToString()!;
        Details.ComboViewModels.Show(IsForLater ? [new() { TextType = "Later" }] : SkillComboViewModel.Of(skill.ComboSequence));
        // A price that is not made of resources counts as an empty list: the amount becomes 0 and
        // the icon is not changed.
        var prices = (skill.LevelUpPrice as ResourcePrice)?.Resources ?? [];
        // The details have room for one resource. If the price lists 50 of one and then 20 of
        // another, they show 20.
        var price = prices.LastOrDefault();
        // A price with an AdToken in it cannot be paid through the price button.
        Details.ObtainForPriceEnabled.Value = !prices.OfType<AdToken>().Any();
        Details.Price.Value = price?.Amount ?? 0;
        if (price is not null)
            Details.PriceIcon.Value = resourceViewConfiguration.GetIcon(price);
        // Taken from the cell and not computed again, so the cell must be filled before it is
        // shown.
        Details.CanPay.Value = cell.CanUpgradeSkill.Value;
        Details.SkillState.Value = cell.SkillState.Value;
    }

    private void AdsClick()
    {
        // The time is checked again at the click, because the shown countdown changes only once a
        // second.
        if (_learning.IsPlaying || freeLessons.TimeToNext > TimeSpan.Zero)
            return;
        if (!Details.AdsButton.IsProcessing.Value)
        {
            // Captured now, so that the ad teaches this skill even if the player selects another
            // one meanwhile.
            var skill = Details.SkillId.Value;
            rewardedAdProcessingUiWrapper.Dispose(true);
            rewardedAdProcessingUiWrapper.Initialize(
                Details.AdsButton,
                new() { Placement = RewardPlacement, OnSuccess = _ => OnTryObtainSkill(skill, isForFree: true) }
            );
        }
        Details.AdsButton.Click.Execute();
    }

    /// <summary>
    /// Writes the time until the next free lesson: 3599 seconds give 59:59, 3600 give 1:00:00, and
    /// an empty text means that a lesson is ready. It waits in real seconds, because the game is
    /// paused while the window is open.
    /// </summary>
    private Routine CountDownToFreeLesson()
    {
        while (true)
        {
            Details.AdTimer.Value = freeLessons.TimeToNext is { Ticks: > 0 } left
                ? left.ToString(left.TotalHours < 1 ? @"m\:ss" : @"h\:mm\:ss", CultureInfo.InvariantCulture)
                : "";
            yield return Wait.RealSeconds(1);
        }
    }

    private void OnTryObtainSkill(string skillId, bool isForFree)
    {
        if (_learning.IsPlaying)
            return;
        // The service decides again at this moment, whatever the button showed.
        if (skillService.CanObtain(new(skillId), isForFree))
            _learning.Start(Learn(skillId, isForFree));
        // Without enough cash the shop is opened. It sells no other resource.
        else if (
            Details.SkillState.Value == SkillUpgradeState.CanUpgrade
            && skillProvider.Get(new(skillId)).LevelUpPrice is ResourcePrice price
            && price.FindResource<Cash>() is not null
        )
            popupProvider.OpenShop(ShopCategoryName.Currency);
    }

    /// The skill is learnt at once, so that it is safe if the player closes the window. Then its cell fills with colour, and the skills after
    /// it are unlocked.
    private Routine Learn(string skillId, bool isForFree)
    {
        OnSkillObtained(new(skillId), isForFree);
        // Started again so that the new waiting time appears at once after a free lesson.
        _countdown.Start(CountDownToFreeLesson());
        GlobalAudioPlayer.PlaySFX(UnlockSoundKey);
        inputLocker.Lock();
        // The finally block gives the input back even if the animation fails with an exception.
        try
        {
            if (Cells.FirstOrDefault(cell => cell.SkillId.Value == skillId) is { } chosen)
            {
                Select(chosen); // the skill may not have been the selected one
                // The share grows with real time: after 0.1 of 0.4 seconds it is 0.25. It stays
                // below 1 and goes back to 0 after the rest.
                for (var passed = 0f; passed < LearnSeconds; passed += Clock.RealDelta)
                {
                    chosen.Learning.Value = passed / LearnSeconds;
                    yield return Wait.Frame;
                }
                yield return Wait.RealSeconds(RestSeconds);
                chosen.Learning.Value = 0;
            }
        }
        finally
        {
            inputLocker.Unlock();
        }
        // Called directly, because Refresh would do nothing while this routine is still playing.
        FillAll();
        _tree.PlayObtainAnimation.Execute(skillId);
    }
}

/// Shows what the selected hero can learn.
public sealed class CharacterSkillTreeViewMediator(
    ViewCharacterSelectionProvider selectionProvider,
    ICharacterSkillService skillService,
    ISkillProvider skillProvider,
    IInventoryService inventoryService,
    IWindowModelsFactory windowModelsFactory,
    ISignalObservable signalObservable,
    IPopupProvider popupProvider,
    IResourceViewConfiguration resourceViewConfiguration,
    InputLocker inputLocker,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    FreeLessons freeLessons,
    ICharacterSkillConfiguration skillConfiguration,
    ICharacterService characterService
)
    : SkillTreeViewMediatorBase<CharacterId, CharacterSkillObtainedSignal>(
        selectionProvider,
        skillService,
        skillProvider,
        inventoryService,
        windowModelsFactory,
        popupProvider,
        resourceViewConfiguration,
        signalObservable,
        inputLocker,
        rewardedAdProcessingUiWrapper,
        freeLessons
    )
{
    protected override void OnSkillObtained(SkillId skillId, bool isForFree)
    {
        // Comes first, so that the count sent below is taken after the skill has been obtained.
        base.OnSkillObtained(skillId, isForFree);
        var hero = selectionProvider.SelectedCharacterId!;
        Analytics.SkillUnlocked(hero.ToString()!, skillId.ToString()!, Skills.GetAllObtainedSkills(hero).Count, isPaidByAd: isForFree);
    }

    /// <summary>
    /// Without a selected hero this is false, and the details show the normal combo.
    /// </summary>
    protected override bool IsForLater => selectionProvider.SelectedCharacterId is { } hero && !characterService.CanSelect(hero);

    /// <summary>
    /// Depends on the owner of the skill in the details and is read when an ad is set up.
    /// </summary>
    protected override RewardedPlacementName RewardPlacement =>
        skillConfiguration.GetOwnerId(new(HeroesScreenViewModel.CharacterSkillTreeViewModel.SkillDetailsViewModel.SkillId.Value))
        == CharacterId.Ruror
            ? RewardedPlacementName.HeroSkillOpenRuror
            : base.RewardPlacement;

    protected override SkillTreeViewModel GetSkillTreeViewModel() => HeroesScreenViewModel.CharacterSkillTreeViewModel;

    protected override IReadOnlyList<SkillSlot> GetRootSkills(string skillOwnerId) => skillService.GetRootSkills(new(skillOwnerId));
}

/// Shows the upgrades of the selected gadget.
public sealed class GadgetSkillTreeViewMediator(
    ViewGadgetSelectionProvider selectionProvider,
    IGadgetSkillService skillService,
    ISkillProvider skillProvider,
    IInventoryService inventoryService,
    IWindowModelsFactory windowModelsFactory,
    ISignalObservable signalObservable,
    IPopupProvider popupProvider,
    IResourceViewConfiguration resourceViewConfiguration,
    InputLocker inputLocker,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    FreeLessons freeLessons,
    IGadgetConfiguration gadgetConfiguration,
    GadgetsAnalyticProvider gadgetsAnalyticProvider
)
    : SkillTreeViewMediatorBase<GadgetId, GadgetSkillObtainedSignal>(
        selectionProvider,
        skillService,
        skillProvider,
        inventoryService,
        windowModelsFactory,
        popupProvider,
        resourceViewConfiguration,
        signalObservable,
        inputLocker,
        rewardedAdProcessingUiWrapper,
        freeLessons
    )
{
    protected override void OnSkillObtained(SkillId skillId, bool isForFree)
    {
        // Obtains the upgrade before the amount for the analytics is read.
        base.OnSkillObtained(skillId, isForFree);
        var gadget = selectionProvider.SelectedGadgetId!;
        Analytics.GadgetUpgraded(
            gadgetConfiguration.GetCharacter(gadget).ToString()!,
            gadget.ToString()!,
            skillId.ToString()!,
            gadgetsAnalyticProvider.OpenedGadgetUpgradeAmount(gadget)
        );
    }

    protected override SkillTreeViewModel GetSkillTreeViewModel() =>
        HeroesScreenViewModel.GadgetSelectViewModel.GadgetUpgradeViewModel.SkillTreeViewModel;

    /// The tree begins below the gadget's own skill, which came with the gadget.
    protected override IReadOnlyList<SkillSlot> GetRootSkills(string skillOwnerId) =>
        [.. skillService.GetRootSkills(new(skillOwnerId)).SelectMany(root => skillService.GetChildSkills(root.Skill.Id))];
}
