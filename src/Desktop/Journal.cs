namespace Korrin.Desktop;

/// Writes the engine's log into a file for developers, and counts the errors, with their place in the code and the events before them. The
/// console shows players only errors, unless they ask for everything.
internal sealed class Journal(string file, CrashNotes notes, bool tellsAll)
{
    /// The most characters of a line on the console, because the reports are long.
    private const int Longest = 300;

    private readonly Lock _lock = new();
    private StreamWriter? _details;

    public int Errors { get; private set; }
    public string File => file;

    public void Follow(LogWriter log) => log.Written += Write;

    /// Writes the log of this run. The next run overwrites the file. If the file cannot be written, the game goes on.
    public bool Keep(object details)
    {
        lock (_lock)
        {
            try
            {
                _details ??= new(file) { AutoFlush = true };
                _details.WriteLine($"{DateTime.Now:s} {details}");
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }
    }

    private void Write(LogLine line)
    {
        if (line.Level < LogLevel.Error)
        {
            Keep($"{line.Level}: {line.Message}");
            if (tellsAll)
                Console.WriteLine(
                    line.Message.Length > Longest ? $"{line.Level}: {line.Message.AsSpan(0, Longest)}…" : $"{line.Level}: {line.Message}"
                );
            return;
        }
        Errors++;
        Console.Error.WriteLine($"{line.Level}: {line.Message}");
        Keep($"{line.Message}\n{line.Error}\n{notes}");
    }
}
