namespace Korrin;

/// Writes a session as readable text: each event with its own fields, and with the parts of the game's state that have changed since the
/// event before.
public sealed class ReportDiary(IEventSink page)
{
    /// Fields that change all the time, or tell the reader nothing new.
    private static readonly HashSet<string> Restless =
    [
        "InGameTime",
        "BodyPosition",
        "Health",
        "InAir",
        "Sample",
        "LocaleCountry",
        "IsOnline",
        "Session",
    ];

    private static readonly HashSet<string> Nothing = ["null", "0", "0.0", "false", "\"\"", "\"False\"", "\"none\"", "[]", "{}"];

    private readonly Dictionary<string, string> _known = [];

    public void Write(string eventName, IReadOnlyDictionary<string, object?> own, IReadOnlyDictionary<string, object?> state)
    {
        var line = new Dictionary<string, object?>();
        foreach (var (key, value) in own)
            if (!Restless.Contains(key) && !Nothing.Contains(Analytics.ToJson(value)))
                line[key] = value;
        foreach (var (key, value) in state)
        {
            var text = Analytics.ToJson(value);
            if (
                Restless.Contains(key)
                || own.ContainsKey(key)
                || text == _known.GetValueOrDefault(key)
                || Nothing.Contains(text) && !_known.ContainsKey(key)
            )
                continue;
            _known[key] = text;
            line[key] = value;
        }
        page.Send(eventName, line);
    }
}
