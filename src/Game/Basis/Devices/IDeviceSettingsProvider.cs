namespace Korrin.Infrastructure;

/// What this device is, as the metagame asks it.
public interface IDeviceSettingsProvider
{
    string GetDeviceId();
    ApplicationStoreName GetApplicationStore();
    string GetDeviceLocaleCountryCode();
    string GetDeviceLocaleLanguageCode();
    InputType GetInputType();
}
