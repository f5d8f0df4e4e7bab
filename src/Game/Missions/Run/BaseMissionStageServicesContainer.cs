namespace Korrin.Missions;

/// The services that every stage uses. The first four belong to its mission.
public sealed record BaseMissionStageServicesContainer(
    IPositionSetProvider PointsProvider,
    IMissionEntityProvider EntityProvider,
    IMissionObjectivePresenter ObjectivePresenter,
    ActivityTypeInfo Activity,
    IFailMissionStageListenerFactory FailStageListenerFactory,
    IMissionActionFactory MissionActionFactory,
    IAssetDatabase AssetDatabase,
    IGameObjectFactory GameObjectFactory,
    IPointsOfInterestStorage PointsOfInterestStorage,
    IPlayerProvider PlayerProvider,
    IWindowProvider WindowProvider,
    IFadePopupService FadePopupService,
    ICutsceneManager CutsceneManager,
    IUINavigator UiNavigator,
    ISignalBus SignalBus,
    IUiNotificationService UiNotificationsService,
    IPlayerRepositioningService RepositioningService,
    IUiHintService UiHintService,
    GoalView StoryView,
    PlaceOfRest StoryRest
)
{
    public GameplayActivityType ActivityType => Activity.Type;

    /// Turns the camera to the next goal. Encounters start by themselves and must not turn it away from the story.
    public GoalView? GoalView => ActivityType == GameplayActivityType.Encounter ? null : StoryView;

    /// Only missions of the story decide where the player starts the next session.
    public PlaceOfRest? Rest => ActivityType == GameplayActivityType.MainQuests ? StoryRest : null;

    /// Moves the player while the screen is dark; with 0 seconds it stays light. The interface is away until the player is there: after a
    /// talk it would come back only to get dark.
    public async Task MovePlayerInTheDark(PositionConfig to, float fadeSeconds, bool alignCamera = true)
    {
        if (fadeSeconds <= 0)
        {
            await Move();
            return;
        }
        MissionScreensUtility.SetActive(WindowProvider, false);
        try
        {
            await FadePopupService.HideBehindAsync(fadeSeconds, Move);
        }
        finally
        {
            MissionScreensUtility.SetActive(WindowProvider, true);
        }

        Task Move()
        {
            PlayerProvider.Unit?.Events.Fire(new PlayerDisableSignal());
            return RepositioningService.MoveToPositionAsync(to, alignCamera);
        }
    }
}

/// The kind of activity, as a class, so that the container can inject it.
public sealed record ActivityTypeInfo(GameplayActivityType Type);
