namespace Korrin.Missions;

public interface IMissionStageFactory
{
    Task<IMissionStage> CreateAsync(
        GameplayActivityType activityType,
        AbstractMissionStageConfig config,
        IMissionEntityProvider entityProvider,
        IPositionSetProvider pointsProvider,
        CancellationToken cancellationToken
    );
    Task DestroyAsync(IMissionStage stage, MissionClearReason clearReason, CancellationToken cancellationToken);
}

public sealed class MissionStageFactory(Container container, IMissionObjectivePresenterProvider objectivePresenters) : IMissionStageFactory
{
    public Task<IMissionStage> CreateAsync(
        GameplayActivityType activityType,
        AbstractMissionStageConfig config,
        IMissionEntityProvider entityProvider,
        IPositionSetProvider pointsProvider,
        CancellationToken cancellationToken
    )
    {
        if (!Kinds<IMissionStage>.TryGet(config, out var type))
            throw new NotImplementedException($"Stage {config.GetType().Name} not implemented if Stage Factory!");
        var services = container.Make<BaseMissionStageServicesContainer>(
            pointsProvider,
            entityProvider,
            objectivePresenters.Get(activityType),
            new ActivityTypeInfo(activityType)
        );
        return Task.FromResult((IMissionStage)container.Make(type, config, services));
    }

    public Task DestroyAsync(IMissionStage stage, MissionClearReason clearReason, CancellationToken cancellationToken) =>
        stage.DestroyAsync(clearReason, cancellationToken);
}

public interface IMissionRestartService
{
    void InitiateRestart();
}

/// Restarts the mission from a button.
public sealed class MissionRestartService(ISignalObserver signalObserver) : IMissionRestartService
{
    public void InitiateRestart()
    {
        CrashReportUtility.LeaveBreadcrumb("Mission restart was triggered");
        signalObserver.Fire(new MissionRestartSignal(MissionRestartReason.None));
    }
}
