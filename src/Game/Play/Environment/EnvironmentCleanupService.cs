namespace Korrin.Session;

public interface IEnvironmentCleanupService
{
    /// Removes everything from the world. If a step fails, the task fails, and the old scene stays.
    Task PrepareForNewScene();
}

/// Removes all units and objects of the present scene from the world, the hero last.
public sealed class EnvironmentCleanupService(
    IDynamicObjectsService dynamicObjects,
    ICityCrowdService crowd,
    ISpawnPointsStorage spawnPoints,
    IDistrictVolumesStorage districtVolumes,
    IDistrictLockersStorage districtLockers,
    ICampMissionService camps,
    ISuitcasesService suitcases,
    ConditionalEnvironmentController conditionalEnvironment,
    IInteractableObjectIndicatorsService indicators,
    IPlayerFactory playerFactory,
    ISceneGridService sceneGrid,
    IReadOnlyList<INeedCleanup> others
) : IEnvironmentCleanupService
{
    public async Task PrepareForNewScene()
    {
        CrashReportUtility.LeaveBreadcrumb("Start preparing for new scene...");
        sceneGrid.SetGrid(null);
        dynamicObjects.Clear();
        crowd.Clear();
        suitcases.ForceDestroySuitcases();
        districtVolumes.Clear();
        districtLockers.Clear();
        await camps.ClearAsync();
        conditionalEnvironment.Clear();
        indicators.DestroyAll();
        foreach (var other in others)
            other.Cleanup();
        playerFactory.DestroyPlayer(resetCamera: true);
        spawnPoints.Clear();
        CrashReportUtility.LeaveBreadcrumb("End preparing for new scene");
    }
}
