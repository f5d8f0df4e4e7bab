namespace Korrin.Common.Metagame.Entities;

/// A supporter's gift lies ready.
public sealed record SupporterGiftAnalyticSignal;
