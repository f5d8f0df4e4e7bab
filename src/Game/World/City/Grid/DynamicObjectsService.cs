namespace Korrin.World;

public interface IDynamicObjectsService
{
    /// Takes everybody away before another scene comes.
    void Clear();

    /// How many of a kind there may be on this machine; none for a kind that nobody has named.
    DynamicObjectGroupConfig? GetGroupConfig(DynamicObjectGroupId id);
}

/// Keeps the number of people to what the machine can carry.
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
        // The numbers are read each time: they change while the game runs, whenever pictures come too slowly.
        foreach (var group in performanceService.CurrentPerformanceSettings?.DynamicObjectsConfig?.Groups ?? [])
            if (group.Id == id)
                return group;
        return null;
    }
}
