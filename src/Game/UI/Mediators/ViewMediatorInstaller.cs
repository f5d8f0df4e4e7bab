/*
 * Registers the window mediators in one container, in a single pass framed by two funnel events.
 * Nothing is opened or shown here; each call only makes a type known to the container. What the
 * mediators take in their constructors, such as the IWindowProvider of TutorialPopupViewMediator,
 * is not bound in this method and has to come from elsewhere.
 */
namespace Korrin.UI.ViewMediators;

/// The owners of all windows, in the order in which they begin. Whoever builds a window adds its own.
public static class ViewMediatorInstaller
{
    public static void InstallBindings(Container container)
    {
        // Written before the first binding, so a log that has Begin without End shows that a Bind
        // threw on the way.
        TechFunnelLogger.WriteEvent("ViewMediatorInstaller.Begin");
        container.Bind<LoadingScreenViewMediator>();
        container.Bind<CinematicFadePopupMediator>();
        container.Bind<ResourcesPopupViewMediator>();
        container.Bind<SettingsPopupViewMediator>();
        container.Bind<HeroSquadViewMediator>();
        container.Bind<BattleScreenViewMediator>();
        // The one entry not named a mediator. It stands ahead of CharacterSelectViewMediator and
        // the other character screens, so keep it in front when lines are moved.
        container.Bind<ViewCharacterSelectionProvider>();
        container.Bind<CharacterSelectViewMediator>();
        container.Bind<PreviewCharacterViewMediator>();
        container.Bind<CharacterSkillTreeViewMediator>();
        container.Bind<SkinsScreenViewMediator>();
        container.Bind<HeroesScreenViewMediator>();
        container.Bind<TryHeroScreenViewMediator>();
        container.Bind<ConversationScreenViewMediator>();
        container.Bind<RespawnViewMediator>();
        container.Bind<HyperCasualGraffitiViewMediator>();
        container.Bind<CombatMessagesViewMediator>();
        container.Bind<HealthBarSetViewMediator>();
        container.Bind<InputPopupViewMediator>();
        container.Bind<LootBoxPopupViewMediator>();
        container.Bind<InteractionsPopupViewMediator>();
        container.Bind<CashIncomeViewMediator>();
        container.Bind<ClaimCashScreenViewMediator>();
        container.Bind<UnlockSkillViewMediator>();
        container.Bind<UnlockSkinViewMediator>();
        container.Bind<CharacterObtainedScreenViewMediator>();
        container.Bind<IndicatorsPopupViewMediator>();
        container.Bind<DialoguePopupViewMediator>();
        container.Bind<FadePopupViewMediator>();
        container.Bind<VignettePopupViewMediator>();
        container.Bind<EmptyScreenMediator>();
        container.Bind<MoveResourcePopupViewMediator>();
        container.Bind<CharacterVignetteViewMediator>();
        container.Bind<InteractablePopupViewMediator>();
        container.Bind<HintsPopupViewMediator>();
        container.Bind<QuickTimeEventsPopupViewMediator>();
        // The class adds nothing to its base, yet it needs a line of its own, because bindings are
        // made by concrete type.
        container.Bind<TutorialPopupViewMediator>();
        container.Bind<DeliveryProgressViewMediator>();
        container.Bind<DistrictQuestViewMediator>();
        container.Bind<MissionsJournalPopupViewMediator>();
        container.Bind<TimerPopupViewMediator>();
        container.Bind<ShapeTracerPopupViewMediator>();
        container.Bind<ForceUpdateViewMediator>();
        container.Bind<NewFeatureUpdatePopupViewMediator>();
        container.Bind<CommunityLinkViewMediator>();
        container.Bind<DiscordPopupViewMediator>();
        // Reached only when every Bind above has returned.
        TechFunnelLogger.WriteEvent("ViewMediatorInstaller.End");
    }
}
