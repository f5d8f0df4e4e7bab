namespace Korrin.Common.Metagame.Entities;

public enum ResponseState
{
    Success,
    NotEnoughResource,
    Fail,
}

/// The result of a payment, and the first resource that was missing.
public readonly record struct PayResponse(ResponseState ResponseState, IResource? Resource = null);
