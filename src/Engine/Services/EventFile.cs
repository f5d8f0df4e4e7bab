using System.Globalization;
using Newtonsoft.Json;

namespace Engine.Services;

/// Writes events to a file on this machine, one line each, for people to read. Nothing is sent anywhere.
public sealed class EventFile(string file) : IEventSink
{
    /// The greatest size of the file in bytes. Then a new one begins, and the last one is kept.
    private const long LongestFile = 4_000_000;

    private bool _isBroken;

    public void Set(string name, string value) => Send(name, new Dictionary<string, object?> { ["Value"] = value });

    public void Send(string name, IReadOnlyDictionary<string, object?> fields)
    {
        if (_isBroken)
            return;
        try
        {
            if (Path.GetDirectoryName(file) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            if (new FileInfo(file) is { Exists: true, Length: > LongestFile })
                File.Move(file, file + ".old", overwrite: true);
            var time = Current.Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
            File.AppendAllText(
                file,
                $"{time}  {name, -22} {string.Join(", ", fields.Select(field => $"{field.Key} {Plain(field.Value)}"))}".TrimEnd() + "\n"
            );
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The game goes on without the file.
            _isBroken = true;
            Current.Log.Warning($"Events are no longer written to {file}: {error.Message}");
        }
    }

    private static string Plain(object? value) =>
        value switch
        {
            float number => number.ToString("0.##", CultureInfo.InvariantCulture),
            string or bool or Enum => $"{value}",
            _ => JsonConvert.SerializeObject(value).Replace("\"", "", StringComparison.Ordinal),
        };
}
