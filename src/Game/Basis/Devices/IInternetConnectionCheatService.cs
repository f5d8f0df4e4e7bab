namespace Korrin.Infrastructure;

/// Pretends that the network is there, or is not.
public interface IInternetConnectionCheatService
{
    void OverrideAlwaysOn();
    void OverrideAlwaysOff();
    void ResetOverride();
}
