/*
 * Answers from the stored preferences and the Device class, with fixed values where the system
 * gives none.
 */
namespace Korrin.Infrastructure;

/// The installation's own id, made once and kept enciphered; country and language of the system.
public sealed class DeviceSettingsProvider : IDeviceSettingsProvider, IDeviceIdProvider
{
    /// <summary>
    /// Under another key the stored id would not be found, and the installation would get a new
    /// one.
    /// </summary>
    private const string PrefsDeviceIdentityKey = "DeviceId";
    private const string DefaultCountryCode = "US";
    private const string DefaultLanguageCode = "en";

    public string Get() => GetDeviceId();

    /// <summary>
    /// An empty stored text counts as no id. The new one is stored before it is returned, so later
    /// calls read the same id back.
    /// </summary>
    public string GetDeviceId()
    {
        var known = Preferences.Secret.Get(PrefsDeviceIdentityKey, "");
        if (known.Length > 0)
            return known;

        DevLogs.Log("Player prefs and storage are empty. This is a new installation. Generate device identity and store it.");
        var made = Guid.NewGuid().ToString("D");
        Preferences.Secret.Set(PrefsDeviceIdentityKey, made);
        return made;
    }

    public ApplicationStoreName GetApplicationStore() => ApplicationStoreName.Google;

    /// <summary>
    /// Null and empty both fail the pattern and give the default.
    /// </summary>
    public string GetDeviceLocaleCountryCode() => Device.Country is { Length: > 0 } country ? country : DefaultCountryCode;

    public string GetDeviceLocaleLanguageCode() => Device.Language is { Length: > 0 } language ? language : DefaultLanguageCode;

    public InputType GetInputType() => InputType.KEYBOARD;
}
