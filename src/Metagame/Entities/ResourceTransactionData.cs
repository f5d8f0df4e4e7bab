namespace Korrin.Common.Metagame.Entities;

/// Why something was given or paid.
public readonly record struct ResourceTransactionData(string? Reason, string? Details);
