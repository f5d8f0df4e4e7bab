namespace Korrin.World;

/// No wind yet.
public sealed class PendingSpeedWindService : ISpeedWindService
{
    public void SetEnabled(bool enabled) { }
}
