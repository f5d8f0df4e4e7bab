/*
 * Decides by country, player sample and event name whether a product event is held back.
 * IsExcluded reads the device's country once and asks two tiers in turn; either of them can
 * exclude the event. Each tier needs a match on the player and a match on the event, so the empty
 * default lists exclude nothing.
 */
namespace Korrin;

/// Which events are not reported, and from whom.
public interface IProductEventFilter
{
    bool IsExcluded(string eventName);
}

/// Countries are codes of two letters, in any case; events are named exactly.
public sealed class ProductEventFilterConfig : Asset
{
    public Tier2EventFilterSettings Tier2 { get; init; } = new();
    public Tier3EventFilterSettings Tier3 { get; init; } = new();
}

public class Tier2EventFilterSettings
{
    public IReadOnlyList<string> ExcludeCountries { get; init; } = [];
    public IReadOnlyList<string> ExcludedAnalyticEvents { get; init; } = [];
}

/// Filters by the player's sample, too.
public sealed class Tier3EventFilterSettings : Tier2EventFilterSettings
{
    public IReadOnlyList<int> ExcludeUserSamples { get; init; } = [];
}

public sealed class ProductEventFilter(
    IUserSampleProvider userSampleProvider,
    IDeviceSettingsProvider deviceSettingsProvider,
    ProductEventFilterConfig config
) : IProductEventFilter
{
    public bool IsExcluded(string eventName)
    {
        var country = deviceSettingsProvider.GetDeviceLocaleCountryCode();
        return IsExcludedAtTier2(eventName, country) || IsExcludedAtTier3(eventName, country);
    }

    /// <summary>
    /// The country alone selects the player here. With "DE" listed, a device that reports "de"
    /// matches, but an event that differs in case does not.
    /// </summary>
    public bool IsExcludedAtTier2(string eventName, string country) =>
        IsFrom(config.Tier2, country) && config.Tier2.ExcludedAnalyticEvents.Contains(eventName);

    /// <summary>
    /// The sample or the country is enough to select the player, but the event must be listed as
    /// well. The sample is asked for even when its list is empty, which may draw and store one.
    /// </summary>
    public bool IsExcludedAtTier3(string eventName, string country) =>
        (config.Tier3.ExcludeUserSamples.Contains(userSampleProvider.Get()) || IsFrom(config.Tier3, country))
        && config.Tier3.ExcludedAnalyticEvents.Contains(eventName);

    private static bool IsFrom(Tier2EventFilterSettings settings, string country) =>
        settings.ExcludeCountries.Contains(country, StringComparer.OrdinalIgnoreCase);
}
