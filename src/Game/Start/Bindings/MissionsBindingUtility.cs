/*
 * Registers the services behind missions and the other activities in the container it is given.
 * BindMissions is the way in: it binds conditions, waves, challenges and spawn points itself, then
 * calls the private methods for the mission core, quests, encounters and camps, and hands over to
 * WorldRiddlesBindingUtility at the end. The class keeps no state; its result is the bindings in
 * the container. Services are initialised in the order in which they are bound, so moving a line
 * also moves the moment at which that service is initialised.
 */
namespace Korrin.Missions;

/// Binds missions, jobs, camps and all other activities.
public static class MissionsBindingUtility
{
    public static void BindMissions(Container container)
    {
        container.Bind<ConditionFactory>();
        container.Bind<CutsceneManager>();
        container.Bind<CameraLockService>();
        container.Bind<CityMood>();
        container.Bind<GoalView>();
        container.Bind<MarksInTurn>();
        container.Bind<GameObjectRegistry>();
        container.Bind<WaveControllerFactory>();
        // Marked EachTime, as are RingCourse, ChallengeStart and FinalCountdown below, while the
        // services and factories around them are bound plainly. Keep the mark when these lines are
        // moved.
        container.Bind<WavesFight>().EachTime();
        container.Bind<FightWon>();
        container.Bind<RingCourse>().EachTime();
        container.Bind<ChallengeStart>().EachTime();
        container.Bind<FinalCountdown>().EachTime();
        container.Bind<SpawnPointsManager>();
        container.Bind<ConditionalEnvironmentController>();
        // The mission core goes first, so its factories and services stand ahead of quests,
        // encounters and camps in the order of initialisation.
        BindCoreMissionServices(container);
        BindQuests(container);
        BindEncounters(container);
        BindCamps(container);
        WorldRiddlesBindingUtility.BindRiddles(container);
    }

    private static void BindCoreMissionServices(Container container)
    {
        container.Bind<FailMissionStageListenerFactory>();
        container.Bind<LaunchMissionMethodFactory>();
        container.Bind<LaunchStands>();
        container.Bind<MissionCalls>();
        container.Bind<MissionActionFactory>();
        container.Bind<MissionEntityFactory>();
        container.Bind<MissionStageFactory>();
        container.Bind<MissionRestartService>();
        container.Bind<ObjectivePresenter>();
        container.Bind<MissionWrapperFactory>();
        container.Bind<MissionFactory>();
        container.Bind<MissionCast>();
        container.Bind<MissionAcceptAwaiterFactory>();
        container.Bind<MissionsAcceptorFactory>();
        container.Bind<GameplayActivityAggregator>();
        container.Bind<ActivityAvailabilityResolver>();
        container.Bind<ActivitiesCompletionTrackingController>();
        container.Bind<Deeds>();
    }

    private static void BindQuests(Container container)
    {
        container.Bind<LastCollectedRewardStorage>().Under<ILastCollectedRewardStorage>();
        container.Bind<PendingThanks>();
        container.Bind<MissionThanks>();
        container.Bind<QuestServices>();
        // Main and side quests have parallel services. The two databases are told apart by the
        // interface named in Under, so a consumer chooses one by the interface it asks for.
        container.Bind<MainQuestDatabaseService>().Under<IMainQuestChainsDatabase>();
        container.Bind<SideQuestDatabaseService>().Under<ISideQuestChainsDatabase>();
        // Under names the class itself here, not an interface: the main and the side progress
        // service are each asked for by their own class.
        container.Bind<MainQuestChainsProgressService>().Under<MainQuestChainsProgressService>();
        container.Bind<SideQuestChainsProgressService>().Under<SideQuestChainsProgressService>();
        container.Bind<QuestChainsProgressService>();
        container.Bind<QuestChainStatusProvider>();
        container.Bind<SideQuestMissionCompletedNotifier>();
        container.Bind<StoryPace>();
        container.Bind<MainQuestsService>().Under<IMainQuestService>();
        container.Bind<EventMissions>();
        container.Bind<SideQuestsService>().Under<ISideQuestService>();
        container.Bind<QuestGiverInteractionsProvider>();
        container.Bind<QuestGiverProvider>();
        container.Bind<QuestGiverController>();
        container.Bind<Refuges>();
        container.Bind<MainQuestsController>();
        container.Bind<SideQuestsController>();
        container.Bind<CompanionGuidancePositionController>();
        container.Bind<GuideBetweenMissions>();
    }

    private static void BindEncounters(Container container)
    {
        container.Bind<ClosestEncounterConfigProvider>();
        container.Bind<EncountersService>();
        container.Bind<EncountersController>();
        container.Bind<EncounterMissionAnalyticController>();
    }

    private static void BindCamps(Container container)
    {
        container.Bind<CampFactory>();
        container.Bind<CampMissionService>();
        container.Bind<CampMissionController>();
        container.Bind<CampLookout>();
        container.Bind<CampsMissionAnalyticController>();
    }
}
