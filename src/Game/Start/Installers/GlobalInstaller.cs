/*
 * Puts the whole game into one container by calling the binding utility of each feature in a fixed
 * order, with single services bound in between. EntryPointInstaller calls it after
 * ServicesInstaller and before the interface installers, and starts the container only when all of
 * them are done. The order of the lines is the order of initialisation, so a new service belongs
 * below those that must be initialised before it. Some utilities also load or look up documents
 * while they bind, which makes their place matter even before the start.
 */
using Korrin.Session.Conditions;
using Korrin.UI;

namespace Korrin.Infrastructure;

/// Binds all services of the game, in the order in which they are initialised. Each feature binds its own.
public static class GlobalInstaller
{
    /// <summary>
    /// The answer for ads is null in a normal start; a value comes from the caller of
    /// EntryPointInstaller.Begin and is passed on to the ads service untouched.
    /// </summary>
    public static void InstallBindings(Container container, ShowAdResult? adsAnswer)
    {
        // This event and the one at the end enclose the bindings. If a binding throws, the end
        // event is not written, which shows in the funnel where the start stopped.
        TechFunnelLogger.WriteEvent("GlobalInstaller.Begin");
        // The bus comes first: its signals are declared before it is bound, so services further
        // down can subscribe as soon as they are initialised.
        SignalsBindingUtility.BindSignals(container);
        container.Bind<SceneLoadService>();
        // Waits here until the metagame's configuration has been read, then binds each settings
        // document. Utilities that look up a document while binding have to come after this line.
        ConfigData.BindConfigs(container);
        ConditionBindingUtility.BindConditionService(container);
        container.Bind<TriggerableActionsQueueController>();
        container.Bind<TriggerableActionsInitializer>();
        container.Bind<HeroHands>();
        container.Bind<ScreenChangeActionsChain>();
        container.Bind<LocationLoader>().UnderInterfaces();
        container.Bind<SceneProviderService>();
        AsyncPoolBindingUtility.BindAsyncPool(container);
        container.Bind<AssetDatabase>();
        container.Bind<GameObjectFactory>();
        container.Bind<DeviceSettingsProvider>();
        container.Bind<AppBuildInfoProvider>();
        MetagameBindingUtility.BindMetagame(container);
        InterfaceBindingUtility.BindInterfaceServices(container);
        ContentClaimingBindingUtility.BindContentClaiming(container);
        container.Bind<PerformanceService>();
        container.Bind<PerformanceDependantStorage>();
        container.Bind<InternetConnectionService>();
        TimeBindingUtility.BindTimeServices(container);
        // Loads the effect and pool documents at once, so MadeAssets must have been added to the
        // asset store by now. EntryPointInstaller.Prepare does that.
        VisualsBindingUtility.BindVisuals(container);
        CombatBindingUtility.BindCombat(container);
        // Besides binding, this builds the indexes of the skills dictionary, if the container
        // already has one.
        SkillsBindingUtility.BindSkills(container);
        EnemiesBindingUtility.BindEnemies(container);
        EnemySpawnGroupsBindingUtility.BindEnemySpawnGroups(container);
        container.Bind<PhysicsSettingsService>();
        container.Bind<LanguageController>();
        container.Bind<InputLocker>();
        container.Bind<PlayerInputActivator>();
        container.Bind<KeyboardInputManager>();
        container.Bind<FullScreen>();
        container.Bind<LastHands>();
        container.Bind<CursorService>();
        InteractiveTargetSearchBindingUtility.BindInteractiveTargetServices(container);
        CameraBindingUtility.BindCamera(container);
        HighlightBindingUtility.BindHighlights(container);
        EnergeticShieldBindingsUtility.BindEnergeticShield(container);
        SpeedWindBindingUtility.BindSpeedWindFeature(container);
        MountsBindingUtility.BindMounts(container);
        SummonsBindingUtility.BindSummons(container);
        // Mounts and summons are bound just above, companions and the player just below, so units
        // are initialised between them.
        UnitsBindingUtility.BindUnits(container);
        StandsBindingUtility.BindStands(container);
        CompanionsBindingUtility.BindCompanions(container);
        PlayerBindingUtility.BindPlayer(container);
        WebSwingBindingUtility.BindWebServices(container);
        LootBindingUtility.BindLoot(container);
        AudioSystemBindingUtility.BindAudioSystem(container);
        PointOfInterestBindingUtility.BindPointsOfInterest(container);
        ViewportIndicatorsBindingUtility.BindViewportIndicators(container);
        InteractableBindingUtility.BindInteractableService(container);
        WorldCollectablesBindingUtility.BindWorldCollectables(container);
        PetsBindingUtility.BindPets(container);
        ConversationBindingUtility.BindConversations(container);
        WorldPuzzlesBindingUtility.BindWorldPuzzles(container);
        ShapeTracerBindingUtility.BindShapeTracer(container);
        DancingLineBindingUtility.BindMinigameDancingLine(container);
        RevealPictureBindingUtility.BindRevealPictureService(container);
        HousesBindingUtility.BindHouses(container);
        PotionMakingBindingUtility.BindPotionMaking(container);
        container.Bind<PlayerDeathController>();
        container.Bind<GroundAhead>();
        CityLifeBindingUtility.BindCityLife(container);
        SessionBindingUtility.BindSession(container);
        // Missions follow the world, the player and the session, and are initialised after them.
        MissionsBindingUtility.BindMissions(container);
        TutorialBindingUtility.BindTutorials(container);
        AnalyticsBindingUtility.BindAnalytics(container);
        AdsServiceBindingUtility.BindAdsService(container, adsAnswer);
        // Binds the scenario factory and service in every start, but the scenarios themselves only
        // when the game was started for one.
        TestScenariosBindingUtility.BindTestScenarios(container);
        CheatsBindingUtility.BindCheats(container);
        TechFunnelLogger.WriteEvent("GlobalInstaller.End");
    }
}
