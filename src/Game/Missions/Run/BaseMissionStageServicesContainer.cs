namespace Korrin.Missions;

/// The services that every stage works with. The first four belong to its mission.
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

    /// Turns the picture to the next goal. A scuffle breaks out unasked, and may not draw it away from the story.
    public GoalView? GoalView => ActivityType == GameplayActivityType.Encounter ? null : StoryView;

    /// Only the story keeps whoever comes back another day beside it.
    public PlaceOfRest? Rest => ActivityType == GameplayActivityType.MainQuests ? StoryRest : null;

    /// Moves the player while the screen is dark; at 0 seconds it stays lit.
    public Task MovePlayerInTheDark(PositionConfig to, float fadeSeconds, bool alignCamera = true)
    {
        return fadeSeconds > 0 ? FadePopupService.HideBehindAsync(fadeSeconds, Move) : Move();

        Task Move()
        {
            PlayerProvider.Unit?.Events.Fire(new PlayerDisableSignal());
            return RepositioningService.MoveToPositionAsync(to, alignCamera);
        }
    }
}

/// The kind of activity. It is an object, so that it can be handed over by its class.
public sealed record ActivityTypeInfo(GameplayActivityType Type);
