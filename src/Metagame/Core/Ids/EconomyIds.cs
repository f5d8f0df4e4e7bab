namespace Korrin.Common.Metagame.Core;

/// Content that is given together or drawn from.
public sealed class ContentPackId(string? value = "") : StringEntityId<ContentPackId>(value);

/// Something to be had for a price.
public sealed class OfferId(string? value = "") : StringEntityId<OfferId>(value);

/// A banner.
public sealed class BannerId(string? value = "") : StringEntityId<BannerId>(value);

/// Why currency was gained or spent, for analytics.
public sealed class ResourceFlowEventId(string? value = "") : StringEntityId<ResourceFlowEventId>(value);

/// A counter where equipment is sold.
public sealed class EquipmentShopId(string? value = "") : StringEntityId<EquipmentShopId>(value);
