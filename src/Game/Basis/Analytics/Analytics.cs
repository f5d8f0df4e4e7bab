/*
 * Turns calls and game signals into analytic events and sends them by three routes. Static methods
 * reach the live object through Instance, which the constructor sets. A product event passes the
 * whitelist or the exclusion filter, gains the player's sample and country, is shown to the
 * Reported listeners, and leaves merged with the snapshot as JSON inside an envelope. A cloud
 * event is merged with the default statistics and goes out unfiltered, while a plain attribution
 * event carries only its token. Initialize and Dispose bracket the time in which signals raise
 * events.
 */
using Newtonsoft.Json;

namespace Korrin;

/// The state of the game that goes with every event.
public interface IAnalyticsSnapshot
{
    Dictionary<string, object?> Take();
}

/// Lets developers see the events that the whitelist holds back.
public interface IAnalyticsCheatOptions
{
    bool SkipWhitelistFiltering { get; }
}

/// The one way to report what the player does: a method for each event. A failure is logged and never reaches the caller.
public sealed partial class Analytics : IInitialize, IDisposable
{
    /// <summary>
    /// Only makes the envelope bigger by 1100 characters, while AddBloatDataInAnalytics is on.
    /// </summary>
    private static readonly string BloatData = new('S', 1100);

    private readonly IAnalyticsSnapshot _snapshot;
    private readonly IGameFeaturesConfiguration _features;
    private readonly IGameConfigProvider _gameConfigProvider;
    private readonly IProductEventFilter _productEventFilter;
    private readonly IUserSampleProvider _userSampleProvider;
    private readonly IDeviceSettingsProvider _deviceSettingsProvider;
    private readonly IAttributionEventsConfiguration _attributionEvents;
    private readonly IAnalyticsEventService _analyticsEventService;
    private readonly IAnalyticProvider _analyticProvider;
    private readonly ISignalObservable _signalObservable;
    /// <summary>
    /// One option that asks to skip the whitelist is enough; with an empty list the whitelist holds
    /// in full.
    /// </summary>
    private readonly IReadOnlyList<IAnalyticsCheatOptions> _cheats;

    public Analytics(
        IAnalyticsSnapshot snapshot,
        IGameFeaturesConfiguration features,
        IGameConfigProvider gameConfigProvider,
        IProductEventFilter productEventFilter,
        IUserSampleProvider userSampleProvider,
        IDeviceSettingsProvider deviceSettingsProvider,
        IAttributionEventsConfiguration attributionEvents,
        IAnalyticsEventService analyticsEventService,
        IAnalyticProvider analyticProvider,
        ISignalObservable signalObservable,
        IReadOnlyList<IAnalyticsCheatOptions> cheats
    )
    {
        _snapshot = snapshot;
        _features = features;
        _gameConfigProvider = gameConfigProvider;
        _productEventFilter = productEventFilter;
        _userSampleProvider = userSampleProvider;
        _deviceSettingsProvider = deviceSettingsProvider;
        _attributionEvents = attributionEvents;
        _analyticsEventService = analyticsEventService;
        _analyticProvider = analyticProvider;
        _signalObservable = signalObservable;
        _cheats = cheats;
        // Comes last, so that static callers find the fields filled. An object made later takes
        // the place of an earlier one.
        Instance = this;
    }

    /// Raised with the mission's id.
    public static event Action<string>? OnStageComplete;

    /// Raised with the event's name, its own fields and the state of the game.
    public static event Action<string, IReadOnlyDictionary<string, object?>, IReadOnlyDictionary<string, object?>>? Reported;

    /// <summary>
    /// Null before the first construction and after the current object is disposed, so callers have
    /// to test it.
    /// </summary>
    public static Analytics? Instance { get; private set; }

    /// <summary>
    /// Each subscription needs its counterpart in Dispose with the same handler, or the signal
    /// would still be handled after this object is gone.
    /// </summary>
    public void Initialize()
    {
        _signalObservable.Subscribe<SupporterGiftAnalyticSignal>(OnSupporterGift);
        _signalObservable.Subscribe<CharacterObtainedSignal>(OnCharacterObtained);
        _signalObservable.Subscribe<HeroSenseUsedSignal>(OnHeroSenseUsed);
        _signalObservable.Subscribe<CharacterSkinObtainedSignal>(OnCharacterSkinObtained);
    }

    public void Dispose()
    {
        _signalObservable.Unsubscribe<SupporterGiftAnalyticSignal>(OnSupporterGift);
        _signalObservable.Unsubscribe<CharacterObtainedSignal>(OnCharacterObtained);
        _signalObservable.Unsubscribe<HeroSenseUsedSignal>(OnHeroSenseUsed);
        _signalObservable.Unsubscribe<CharacterSkinObtainedSignal>(OnCharacterSkinObtained);
        // A newer object may already have taken the place, and disposing the older one must not
        // silence it.
        if (Instance == this)
            Instance = null;
    }

    private static void OnHeroSenseUsed(HeroSenseUsedSignal signal) => HeroSenseUsed(signal.IsPassiveSenseActive);

    /// Sends an event whose name the caller chooses.
    public static void SendAttributionEvent(string eventName, Dictionary<string, object?>? data = null) =>
        AttributionProductEvent(eventName, data);

    /// <summary>
    /// The dictionary is handed on as it is and SendProductEvent writes into it, so pass one that
    /// is not used again. Without an Instance the event is dropped and leaves only the error in the
    /// log.
    /// </summary>
    private static void AttributionProductEvent(string eventName, Dictionary<string, object?>? data = null)
    {
        if (Instance is { } analytics)
            analytics.SendProductEvent(eventName, data ?? []);
        else
            DevLogs.LogError($"Product Event [{eventName}] sent when Instance is null, the filtering is skipped");
    }

    private static void AttributionProductEvent(string eventName, params ReadOnlySpan<(string Key, object? Value)> fields) =>
        AttributionProductEvent(eventName, Fields(fields));

    /// Sends an event without fields, under a token of its own.
    private static void AttributionEvent(string eventName, Func<IAttributionEventsConfiguration, string> token)
    {
        // Tested before the token is picked, because the tokens are read from the live object.
        if (Instance is not { } analytics)
            return;
        AttributionAnalytics.TrackEvent(token(analytics._attributionEvents));
        // The log gets the event's name in place of the token.
        DebugEvent("Attribution", eventName, null);
    }

    /// <summary>
    /// Without an Instance the arguments are not evaluated either, so no base data is built.
    /// Neither the whitelist nor the exclusion filter is asked.
    /// </summary>
    private static void SendCloudEvent(string eventId, Dictionary<string, object?>? data = null) =>
        Instance?.CloudEvent(eventId, Instance.CreateBaseEventData(data ?? []));

    private void SendProductEvent(string eventName, Dictionary<string, object?> data)
    {
        if (ShouldSkipEventSending(eventName))
            return;
        // Set with the indexer, these two replace any fields of the same name that the caller
        // gave.
        data["Sample"] = (int)_userSampleProvider.Get();
        data["LocaleCountry"] = _deviceSettingsProvider.GetDeviceLocaleCountryCode();
        var all = _snapshot.Take();
        // Has to come before the merge, so that listeners get the event's fields and the state
        // apart. The state is the same dictionary that is filled below, so a listener that keeps
        // it will later find the event's fields in it.
        Reported?.Invoke(eventName, data, all);
        // The snapshot wins where both have a key: with Level 7 in the snapshot and Level 3 in the
        // event, 7 is sent.
        foreach (var (key, value) in data)
            all.TryAdd(key, value);
        // The data goes in as JSON text and not as a nested map, because TrackEvent turns each
        // value into a string with Convert.ToString, which would leave only the type's name of a
        // dictionary.
        var envelope = new Dictionary<string, object?> { ["EventName"] = eventName, ["EventData"] = ToJson(all) };
        if (_features.AddBloatDataInAnalytics)
            envelope["BloatData"] = BloatData;
        AttributionAnalytics.TrackProductEvent(envelope);
        DebugEvent("Product", eventName, envelope);
    }

    /// While the whitelist is on, it alone decides.
    private bool ShouldSkipEventSending(string eventName) =>
        _features.IsWhitelistAnalyticsEnabled
            ? !_gameConfigProvider.Get().Analytics.EventsWhitelist.Contains(new(eventName))
                && !_cheats.Any(options => options.SkipWhitelistFiltering)
            : _productEventFilter.IsExcluded(eventName);

    /// <summary>
    /// As in product events, the event's own fields only fill gaps: a key that the default
    /// statistics already hold keeps their value.
    /// </summary>
    private Dictionary<string, object?> CreateBaseEventData(Dictionary<string, object?> data)
    {
        var all = _analyticProvider.GetDefaultStatistic();
        foreach (var (key, value) in data)
            all.TryAdd(key, value);
        // Set last and with the indexer, so it replaces a score from either source. The fraction
        // is cut off: 59.8 becomes 59.
        all["PerformanceScore"] = (int)MathF.Floor(PerformanceService.PerformanceScore);
        return all;
    }

    private void CloudEvent(string eventId, Dictionary<string, object?>? data)
    {
        _analyticsEventService.SendEvent(eventId, data);
        DebugEvent("Cloud", eventId, data);
    }

    private static void DebugEvent(string tag, string eventId, Dictionary<string, object?>? data) =>
        DevLogs.Log(data is null ? $"[{tag}]: {eventId}" : $"[{tag}]: {eventId}, data = {ToJson(data)}");

    private static Dictionary<string, object?> Fields(ReadOnlySpan<(string Key, object? Value)> fields)
    {
        var data = new Dictionary<string, object?>();
        // A key that is given twice keeps its last value, where Add would throw.
        foreach (var (key, value) in fields)
            data[key] = value;
        return data;
    }

    /// <summary>
    /// Plain first reduces the value to simple values, text, maps and lists, so the serializer does
    /// not walk through the properties of game objects. It tests strings before sequences, since a
    /// string is also a sequence of characters, and maps before sequences, since a map is also a
    /// sequence of pairs.
    /// </summary>
    internal static string ToJson(object? value) => JsonConvert.SerializeObject(Plain(value));

    /// Ids and names of enumerations are their text.
    private static object? Plain(object? value) =>
        value switch
        {
            null or string or bool or int or long or float or double => value,
            System.Collections.IDictionary map => map.Keys.Cast<object>().ToDictionary(key => $"{key}", key => Plain(map[key])),
            System.Collections.IEnumerable list => list.Cast<object?>().Select(Plain).ToList(),
            _ => value.ToString(),
        };

    private static void OnSupporterGift(SupporterGiftAnalyticSignal signal) => SupporterGiftReady();

    private static void OnCharacterObtained(CharacterObtainedSignal signal) => HeroUnlocked(signal);

    private static void OnCharacterSkinObtained(CharacterSkinObtainedSignal signal) => SkinUnlocked(signal);
}
