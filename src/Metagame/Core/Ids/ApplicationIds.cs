namespace Korrin.Common.Metagame.Core;

/// A feature that can be switched.
public sealed class FeatureId(string? value = "") : StringEntityId<FeatureId>(value);

/// A screen.
public sealed class ViewMediatorId(string? value = "") : StringEntityId<ViewMediatorId>(value);

/// An analytics event.
public sealed class AnalyticEventId(string? value = "") : StringEntityId<AnalyticEventId>(value);
