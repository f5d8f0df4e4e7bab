namespace Korrin.World;

public interface IDynamicObjectsService
{
    /// Removes all objects before another scene is loaded.
    void Clear();

    /// The greatest number of objects of this kind on this machine; null for an unknown kind.
    DynamicObjectGroupConfig? GetGroupConfig(DynamicObjectGroupId id);
}

/// Limits the number of people to what the machine can handle.
public sealed class DynamicObjectsService(
    IGridCellProvider gridCellProvider,
    ICityCrowdService cityCrowdService,
    IPerformanceService performanceService,
    IPlayerProvider playerProvider,
    IWorldAreaStorage worldAreaStorage,
    DynamicObjectsSpawnRestrictionsConfig spawnRestrictions
) : IDynamicObjectsService, ITick
{
    private static readonly DynamicObjectGroupId NpcDynamicObjectGroup = new("NPC");

    private readonly NpcDynamicObjectGroup _people = new(
        gridCellProvider,
        cityCrowdService,
        worldAreaStorage,
        spawnRestrictions.TryGetExcludedWorldAreas(NpcDynamicObjectGroup, out var forbidden) ? forbidden : []
    );

    public void Tick()
    {
        if (Clock.Delta > 0 && playerProvider.Unit is { IsExist: true } player && GetGroupConfig(NpcDynamicObjectGroup) is { } config)
            _people.Update(config, player);
    }

    public void Clear() => _people.Clear();

    public DynamicObjectGroupConfig? GetGroupConfig(DynamicObjectGroupId id)
    {
        // Read each time, because the numbers change during the game when the frame rate is too low.
        foreach (var group in performanceService.CurrentPerformanceSettings?.DynamicObjectsConfig?.Groups ?? [])
            if (group.Id == id)
                return group;
        return null;
    }
}
