namespace Korrin.Infrastructure;

/// Solves bodies more carefully while any caller asks for it.
public interface IPhysicsSettingsService
{
    void RequestHighPrecision(Type requesterType);
    void ReleaseHighPrecision(Type requesterType);
    bool IsHighPrecisionActive { get; }
}
