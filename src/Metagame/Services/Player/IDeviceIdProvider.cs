namespace Korrin.Common.Metagame.Services;

/// Gives the id of this installation.
public interface IDeviceIdProvider
{
    string Get();
}
