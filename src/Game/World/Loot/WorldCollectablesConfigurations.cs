using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public interface IWorldCollectablesConfigurations
{
    bool TryGet(WorldCollectableItemId itemId, [NotNullWhen(true)] out WorldCollectableItemConfig? config);
}

/// Items that are carried: their models, and where on the body they are.
public sealed class WorldCollectablesConfigurations : Asset, IWorldCollectablesConfigurations
{
    public IReadOnlyDictionary<string, WorldCollectableItemConfig> Items { get; init; } =
        new Dictionary<string, WorldCollectableItemConfig>();

    public bool TryGet(WorldCollectableItemId itemId, [NotNullWhen(true)] out WorldCollectableItemConfig? config) =>
        Items.TryGetValue(itemId!, out config);
}

public sealed record WorldCollectableItemConfig
{
    public required GameObjectAssetId ViewAssetId { get; init; }
    public HumanBone AnchorBone { get; init; } = HumanBone.LeftHand;
    public Vector3 Offset { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// Metres from the bottom of the item up to its handle. Set it for items that must stay upright, however the hand is turned.
    public float? Handle { get; init; }
}
