/*
 * Turns objects into JSON text and back under one set of Json.NET settings. Deserialize is strict
 * and turns a failure into a logged exception. DeserializeWhatFits is tolerant and has two stages:
 * a text that parses as a whole is read again and again, with one bad value removed each time; if
 * it does not parse, or the repair gives nothing, a single pass over the raw text skips errors and
 * keeps what it gets.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Serialization;

/// Writes and reads by the given rules. Reading a wrong text always throws a JsonSerializationException that tells the place and never the
/// text, because saves hold data that must not be logged.
public sealed class JsonSerializer(JsonSerializerSettings serializerSettings) : IDataSerializer
{
    /// <summary>
    /// Limits the rounds in ReadWithout, each of which reads the whole document again.
    /// </summary>
    private const int MostWrongValues = 200;

    public T? Deserialize<T>(string serializedData) => (T?)Deserialize(serializedData, typeof(T));

    public object? Deserialize(string serializedData, Type type)
    {
        try
        {
            // Json.NET would return null for an empty text; throwing here sends it through the
            // same error path as damaged text.
            if (serializedData.Length == 0)
                throw new JsonReaderException();
            return JsonConvert.DeserializeObject(serializedData, type, serializerSettings);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            throw Logged(ReadingError(serializedData, type, error));
        }
    }

    public T? DeserializeWhatFits<T>(string serializedData)
        where T : class
    {
        if (Parse(serializedData) is { } whole && ReadWithout<T>(whole) is { } most)
            return most;
        var serializer = Newtonsoft.Json.JsonSerializer.Create(serializerSettings);
        // Marking the error as handled makes Json.NET go on after it instead of throwing.
        serializer.Error += static (_, fault) => fault.ErrorContext.Handled = true;
        using var reader = new JsonTextReader(new StringReader(serializedData));
        try
        {
            return serializer.Deserialize<T>(reader);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            return null;
        }
    }

    private static JToken? Parse(string text)
    {
        try
        {
            // Without this setting, a string that looks like a date would become a date token and
            // could come back as a different text.
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            return JToken.ReadFrom(reader);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// Removes one unreadable value after the other from the text and reads again: a reader that goes on after an error may have lost its
    /// place.
    private T? ReadWithout<T>(JToken text)
        where T : class
    {
        // The last round must succeed by itself, so at most 199 values can be removed before a
        // successful read.
        for (var left = MostWrongValues; left > 0; left--)
        {
            string? wrong = null;
            var serializer = Newtonsoft.Json.JsonSerializer.Create(serializerSettings);
            // The event is raised again at each enclosing level while an error travels outwards,
            // so only the first path is kept. The error is left unhandled on purpose: it has to
            // end this round.
            serializer.Error += (_, fault) => wrong ??= fault.ErrorContext.Path;
            try
            {
                return text.ToObject<T>(serializer);
            }
            catch (Exception error) when (error is not OutOfMemoryException)
            {
                // Without a removable value the next round would fail in the same way, so the
                // repair gives up.
                if (!TryRemove(text, wrong))
                    return null;
            }
        }
        return null;
    }

    private static bool TryRemove(JToken text, string? path)
    {
        // An empty path means the document's root, and nothing would be left after removing that.
        if (string.IsNullOrEmpty(path))
            return false;
        try
        {
            if (text.SelectToken(path) is not { Parent: { } parent } value)
                return false;
            // A property's value can't be removed without its name, so the whole property goes. An
            // array element goes alone: removing Items[2] moves the later ones up, which is why
            // each round finds its path anew.
            if (parent is JProperty named)
                named.Remove();
            else
                value.Remove();
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public string Serialize(object obj) => Serialize(obj, Formatting.None);

    /// <summary>
    /// Only Json.NET's own exceptions are logged and wrapped; others, such as one thrown by a
    /// property getter that Json.NET does not wrap, pass through unchanged.
    /// </summary>
    public string Serialize(object obj, Formatting format)
    {
        try
        {
            return JsonConvert.SerializeObject(obj, format, serializerSettings);
        }
        catch (JsonException error)
        {
            throw Logged(
                new(
                    $"An error has occurred while serializing object. Error message: {error.Message}, Type: {obj.GetType()}, Object: {obj}",
                    error
                )
            );
        }
    }

    /// The cause's own message and path may quote the text, so neither is passed on.
    private static JsonSerializationException ReadingError(string text, Type type, Exception cause)
    {
        // Only the two Json.NET exceptions carry a place. For others the line and position are 0,
        // and the exception's type name is the only hint at the cause.
        var (reason, line, position) = cause switch
        {
            JsonReaderException error => ("The text breaks off or is damaged", error.LineNumber, error.LinePosition),
            JsonSerializationException error => ("A value does not fit", error.LineNumber, error.LinePosition),
            _ => ($"A value is refused ({cause.GetType().Name})", 0, 0),
        };
        var message =
            $"An error has occurred while deserializing data. Error message: {reason}, Type: {type.FullName}, Length: "
            + $"{text.Length}, Line: {line}, Position: {position}";
        return new(message, "", line, position, null);
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers write throw and the compiler
    /// sees that the path ends there.
    /// </summary>
    private static JsonSerializationException Logged(JsonSerializationException error)
    {
        DevLogs.LogError(error.Message);
        return error;
    }
}
