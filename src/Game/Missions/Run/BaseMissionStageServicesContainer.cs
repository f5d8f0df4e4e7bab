namespace Korrin.Missions;

/// What every stage works with. The first four belong to its mission.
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
    GoalView GoalView
)
{
    public GameplayActivityType ActivityType => Activity.Type;

    public async Task MovePlayerInTheDark(PositionConfig to, float fadeSeconds, bool alignCamera = true)
    {
        var isDark = fadeSeconds > 0;
        if (isDark)
            await FadePopupService.ShowAsync(fadeSeconds);
        PlayerProvider.Unit?.Events.Fire(new PlayerDisableSignal());
        try
        {
            await RepositioningService.MoveToPositionAsync(to, alignCamera);
        }
        finally
        {
            if (isDark)
                FadePopupService.HideAsync(fadeSeconds).Forget();
        }
    }
}

/// An object, so that it can be handed over by its class.
public sealed record ActivityTypeInfo(GameplayActivityType Type);
