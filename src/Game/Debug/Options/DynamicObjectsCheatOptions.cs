/*
 * Reads and writes the live configuration of one object group, and the hold on the scene grid. No
 * values are kept here, so a change made elsewhere shows at the next read.
 */
namespace Korrin.Cheats;

/// Sets how many people are near the hero, until the game sets its quality again.
public sealed class DynamicObjectsCheatOptions(IDynamicObjectsService dynamicObjects, ISceneGridService grid) : ICheatOptions
{
    private static readonly DynamicObjectGroupId People = new("NPC");

    [CheatOption(CheatCategory.DynamicObjects, order: 1)]
    public bool DisableNpcUpdate
    {
        get => Config.DisableTick;
        set => Config.DisableTick = value;
    }

    [CheatOption(CheatCategory.DynamicObjects, order: 0)]
    public bool DisableGridService
    {
        // This switch acts on the grid service, not on the group's configuration like its
        // neighbours.
        get => grid.IsHeld;
        set => grid.IsHeld = value;
    }

    [CheatOption(CheatCategory.DynamicObjects, order: 2, Min = 0, Max = 300)]
    public int NPCMaxAmount
    {
        get => Config.MaxObjectsAmount;
        set => Config.MaxObjectsAmount = value;
    }

    [CheatOption(CheatCategory.DynamicObjects, order: 3, Min = 0, Max = 300)]
    public int NPCTargetAmount
    {
        get => Config.PreferredObjectsAmount;
        set => Config.PreferredObjectsAmount = value;
    }

    /// <summary>
    /// Looked up at each access, so a replaced configuration is picked up. The group has to exist,
    /// as the callers use the result without a null check.
    /// </summary>
    private DynamicObjectGroupConfig Config => dynamicObjects.GetGroupConfig(People)!;
}
