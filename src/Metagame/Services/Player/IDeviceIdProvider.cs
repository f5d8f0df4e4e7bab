namespace Korrin.Common.Metagame.Services;

/// Knows this installation.
public interface IDeviceIdProvider
{
    string Get();
}
