using System.Diagnostics.CodeAnalysis;
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration.Data;

public interface IEquipmentShopSetConfig
{
    bool TryGetConfig(EquipmentShopId shopId, [NotNullWhen(true)] out IEquipmentShopConfig? config);
}

/// All counters that sell equipment.
public sealed class EquipmentShopSetConfig : Asset, IEquipmentShopSetConfig
{
    public IReadOnlyList<EquipmentShopSetEntry> Configs { get; init; } = [];

    public bool TryGetConfig(EquipmentShopId shopId, [NotNullWhen(true)] out IEquipmentShopConfig? config) =>
        (config = Configs.FirstOrDefault(entry => entry.ShopId == shopId)?.Config) is not null;
}

public sealed record EquipmentShopSetEntry(EquipmentShopId ShopId, EquipmentShopConfig? Config);

public interface IEquipmentShopConfig
{
    EquipmentFamilyId Family { get; }
    EquipmentId? DefaultSelectedItemId { get; }
    IReadOnlyList<EquipmentShopItemConfig> Items { get; }
    bool TryGetItemConfig(EquipmentId? equipmentId, [NotNullWhen(true)] out EquipmentShopItemConfig? item);
}

/// Sells one family.
public sealed record EquipmentShopConfig : IEquipmentShopConfig
{
    public required EquipmentFamilyId Family { get; init; }

    /// The item that a player has without the shop. No counter sells it, and it comes back when another item is put away.
    public EquipmentId? DefaultSelectedItemId { get; init; }
    public IReadOnlyList<EquipmentShopItemConfig> Items { get; init; } = [];

    public bool TryGetItemConfig(EquipmentId? equipmentId, [NotNullWhen(true)] out EquipmentShopItemConfig? item) =>
        (item = Items.FirstOrDefault(known => known.EquipmentId == equipmentId)) is not null;
}

public sealed record EquipmentShopItemConfig
{
    public required EquipmentId EquipmentId { get; init; }

    /// The line that says what is special about the item.
    public LocalizationId? ExtraCharacteristicsLocalizationId { get; init; }
    public EquipmentShopAcquireMethodConfig? AcquireMethod { get; init; }
}

/// Costs nothing, once the conditions hold.
public record EquipmentShopAcquireMethodConfig
{
    public IReadOnlyList<IConditionConfig> AdditionalConditions { get; init; } = [];
}

public sealed record EquipmentShopPurchaseMethodConfig : EquipmentShopAcquireMethodConfig
{
    public IPrice? Price { get; init; } = new FreePrice();
}
