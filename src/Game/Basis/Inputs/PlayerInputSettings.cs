namespace Korrin.Infrastructure;

public sealed class PlayerInputSettings : Asset
{
    /// Seconds until a pressed button counts as held.
    public float HoldDelay { get; init; } = 0.25f;
    public required KeyboardInputSystemConfig KeyboardConfig { get; init; }
}
