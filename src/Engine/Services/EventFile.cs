using Newtonsoft.Json;

namespace Engine.Services;

/// Takes note of events in a file on this machine, one a line. Nothing leaves it.
public sealed class EventFile(string file) : IEventSink
{
    /// In bytes; then it begins anew and keeps the one before.
    private const long LongestFile = 4_000_000;

    private readonly Dictionary<string, string> _player = [];
    private bool _isBroken;

    public void Set(string name, string value) => _player[name] = value;

    public void Send(string name, IReadOnlyDictionary<string, object?> fields)
    {
        if (_isBroken) return;
        try
        {
            if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            if (new FileInfo(file) is { Exists: true, Length: > LongestFile }) File.Move(file, file + ".old", overwrite: true);
            File.AppendAllText(file, JsonConvert.SerializeObject(new { At = Current.Clock.UtcNow, Name = name, Fields = fields, Player = _player }) + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Play goes on without notes.
            _isBroken = true;
            Current.Log.Warning($"Events are no longer written to {file}: {error.Message}");
        }
    }
}
