namespace Korrin.Infrastructure;

/// Facts about this device, for the metagame.
public interface IDeviceSettingsProvider
{
    string GetDeviceId();
    ApplicationStoreName GetApplicationStore();
    string GetDeviceLocaleCountryCode();
    string GetDeviceLocaleLanguageCode();
    InputType GetInputType();
}
