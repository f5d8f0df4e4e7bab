namespace Korrin.Desktop;

/// Writes the engine's log into a file, for those who mend the game, and counts the errors: where in the code they happened, and after
/// what, stands there, too. Players are told of errors alone, unless they want all of it.
internal sealed class Journal(string file, CrashNotes notes, bool tellsAll)
{
    /// Characters on the console; reports of play are longer than anybody reads there.
    private const int Longest = 300;

    private readonly Lock _lock = new();
    private StreamWriter? _details;

    public int Errors { get; private set; }
    public string File => file;

    public void Follow(LogWriter log) => log.Written += Write;

    /// Writes down what happened in this run; the next run begins the file anew. Without a place for the file the game goes on all the same.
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
