using Korrin.UI.HealthBars;
using Korrin.UI.Pets;
using static Korrin.UI.WindowActionType;

namespace Korrin.UI;

/// Which popups are shown and hidden when one main window replaces another. The first row that matches counts.
internal static class WindowTransitions
{
    /// All popups over the world during play. Those that show a payment stay open and close by themselves.
    private static readonly ITransitionAction[] HideBattle =
    [
        To<DialoguePopupViewModel>(Hide),
        To<InputPopupViewModel>(Hide),
        To<LootBoxPopupViewModel>(Hide),
        To<InteractionsPopupViewModel>(Hide),
        To<HealthBarSetPopupViewModel>(Hide),
        To<IndicatorsPopupViewModel>(Hide),
        To<CharacterVignetteViewModel>(Hide),
        To<ProgressBarPopupViewModel>(Hide),
        To<InteractablePopupViewModel>(Hide),
        To<MissionsJournalPopupViewModel>(Hide),
        To<TimerPopupViewModel>(Hide),
        To<DeliveryProgressViewModel>(Hide),
        To<QuickTimeEventsPopupViewModel>(Hide),
        To<TutorialPopupViewModel>(Hide),
        To<DefendObjectMissionPopupViewModel>(Hide),
        To<ArenaProgressViewModel>(Hide),
        To<ChallengePopupViewModel>(Hide),
        To<InstantMoneyViewModel>(Hide),
        To<CombatMessagesViewModel>(Hide),
    ];

    private static readonly ITransitionAction[] ShowBattle =
    [
        To<ResourcesPopupViewModel>(Show),
        To<CombatMessagesViewModel>(Show),
        To<InputPopupViewModel>(Show),
        To<LootBoxPopupViewModel>(Show),
        To<InteractionsPopupViewModel>(Show),
        To<HealthBarSetPopupViewModel>(Show),
        To<IndicatorsPopupViewModel>(Show),
        To<CashIncomeViewModel>(Show),
        To<CharacterVignetteViewModel>(Show),
        To<CinematicFadePopupModel>(Show),
        To<HintsPopupViewModel>(Show),
        To<ProgressBarPopupViewModel>(Show),
        To<InteractablePopupViewModel>(Show),
        To<DialoguePopupViewModel>(Show),
        To<MissionsJournalPopupViewModel>(Show),
        To<TimerPopupViewModel>(Show),
        To<DeliveryProgressViewModel>(Show),
        To<QuickTimeEventsPopupViewModel>(Show),
        To<TutorialPopupViewModel>(Show),
        To<DefendObjectMissionPopupViewModel>(Show),
        To<ArenaProgressViewModel>(Show),
        To<ChallengePopupViewModel>(Show),
        To<InstantMoneyViewModel>(Show),
    ];

    private static readonly ITransitionAction[] BeginBattle =
    [
        .. ShowBattle,
        To<MoveResourcePopupViewModel>(Show),
        To<VignettePopupViewModel>(Show),
    ];

    /// Showing one of these clears the history.
    public static IReadOnlyList<Type> Anchors { get; } = [typeof(LoadingPopupViewModel), typeof(FadePopupViewModel)];

    public static IReadOnlyList<(WindowTransition, IReadOnlyList<ITransitionAction>)> Rules { get; } =
    [
        Between<BattleScreenViewModel, SettingsPopupViewModel>([
            .. HideBattle,
            To<ResourcesPopupViewModel>(Hide),
            To<CinematicFadePopupModel>(Hide),
            To<FadePopupViewModel>(Hide),
        ]),
        Between<SettingsPopupViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, HeroesScreenViewModel>([
            .. HideBattle,
            To<CinematicFadePopupModel>(Hide),
            To<FadePopupViewModel>(Hide),
            To<TutorialPopupViewModel>(Show),
        ]),
        Between<HeroesScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, TryHeroScreenViewModel>([.. HideBattle, To<ResourcesPopupViewModel>(Hide)]),
        Between<TryHeroScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, BattlePassScreenModel>([.. HideBattle, To<TutorialPopupViewModel>(Show)]),
        Between<BattlePassScreenModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, BattlePassLevelUpViewModel>(HideBattle),
        Between<BattlePassLevelUpViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, ClaimCashScreenViewModel>(HideBattle),
        Between<ClaimCashScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, UnlockSkinScreenViewModel>(HideBattle),
        Between<UnlockSkinScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, UnlockGadgetScreenViewModel>(HideBattle),
        Between<UnlockGadgetScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, UnlockFeatureScreenViewModel>(HideBattle),
        Between<UnlockFeatureScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<LoadingPopupViewModel, BattleScreenViewModel>(BeginBattle),
        Between<FadePopupViewModel, BattleScreenViewModel>(BeginBattle),
        Between<BattleScreenViewModel, FadePopupViewModel>([.. HideBattle, To<ResourcesPopupViewModel>(Hide)]),
        Between<BattleScreenViewModel, ConversationScreenViewModel>(HideBattle),
        Between<ConversationScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, EmptyScreenViewModel>(HideBattle),
        Between<EmptyScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, PotionMakingPopupViewModel>([.. HideBattle, To<ResourcesPopupViewModel>(Hide)]),
        Between<PotionMakingPopupViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, SimpleShopPopupViewModel>([.. HideBattle, To<ResourcesPopupViewModel>(Hide)]),
        Between<SimpleShopPopupViewModel, BattleScreenViewModel>(ShowBattle),
        Between<BattleScreenViewModel, ShopPopupViewModel>([.. HideBattle, To<ResourcesPopupViewModel>(Show)]),
        Between<ShopPopupViewModel, BattleScreenViewModel>(ShowBattle),
        Between<HeroesScreenViewModel, ShopPopupViewModel>([]),
        Between<ShopPopupViewModel, HeroesScreenViewModel>([]),
        Between<BattlePassScreenModel, ShopPopupViewModel>([]),
        Between<ShopPopupViewModel, BattlePassScreenModel>([]),
        Between<BattleScreenViewModel, PetDuelScreenViewModel>(HideBattle),
        Between<PetDuelScreenViewModel, BattleScreenViewModel>(ShowBattle),
        Between<FadePopupViewModel, PetDuelScreenViewModel>([To<CombatMessagesViewModel>(Show)]),
    ];

    private static PopupTransitionAction<T> To<T>(WindowActionType action)
        where T : class, IPopupViewModelBase => new(action);

    private static (WindowTransition, IReadOnlyList<ITransitionAction>) Between<TFrom, TTo>(IReadOnlyList<ITransitionAction> actions) =>
        (new(typeof(TFrom), typeof(TTo)), actions);
}
