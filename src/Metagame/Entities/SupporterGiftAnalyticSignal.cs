namespace Korrin.Common.Metagame.Entities;

/// The shop's free product can be had again.
public sealed record SupporterGiftAnalyticSignal;
