namespace Korrin.Infrastructure;

/// Knows this installation.
public interface IDeviceIdProvider
{
    string Get();
}
