namespace Korrin.World;

public enum WebSwingHand
{
    Left = 0,
    Right = 1,
}

/// Where the next swing hangs, and the hand that shoots the thread.
public readonly record struct WebSwingPoint(WebSwingHand Hand, Vector3 Position)
{
    /// The visible end of the thread.
    public Vector3 Hold { get; init; } = Position;
}
