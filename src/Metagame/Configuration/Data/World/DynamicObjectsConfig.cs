namespace Korrin.Common.Metagame.Configuration.Data;

/// The crowd and the traffic around the player.
public sealed class DynamicObjectsConfig : Asset
{
    public List<DynamicObjectGroupConfig> Groups = [];
}

public sealed class DynamicObjectGroupConfig
{
    public DynamicObjectGroupId Id { get; set; } = null!;

    /// Seconds until something that is no longer needed goes.
    public float DelayBeforeRemove { get; set; }
    public int MaxObjectsAmount { get; set; }
    public int PreferredObjectsAmount { get; set; }
    public int MaxObjectsOnCell { get; set; }

    /// Seconds from one new object to the next.
    public float SpawnTickRate { get; set; }
    public bool DisableTick { get; set; }
}
