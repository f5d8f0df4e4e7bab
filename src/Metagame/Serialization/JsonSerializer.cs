using Newtonsoft.Json;

namespace Serialization;

/// Writes and reads by the given rules. Whatever is wrong with a text, reading ends in a JsonSerializationException
/// that tells the place and never the text: saves hold what belongs into no log.
public sealed class JsonSerializer(JsonSerializerSettings serializerSettings) : IDataSerializer
{
    public T? Deserialize<T>(string serializedData) => (T?)Deserialize(serializedData, typeof(T));

    public object? Deserialize(string serializedData, Type type)
    {
        try
        {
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
        var serializer = Newtonsoft.Json.JsonSerializer.Create(serializerSettings);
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

    public string Serialize(object obj) => Serialize(obj, Formatting.None);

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

    private static JsonSerializationException Logged(JsonSerializationException error)
    {
        DevLogs.LogError(error.Message);
        return error;
    }
}
