namespace Korrin.Desktop;

/// Writes the engine's log to the console and counts the errors.
internal sealed class Journal
{
    public Journal(LogWriter log) => log.Written += Write;

    public int Errors { get; private set; }

    private void Write(LogLine line)
    {
        if (line.Level < LogLevel.Error)
        {
            Console.WriteLine($"{line.Level}: {line.Message}");
            return;
        }
        Errors++;
        Console.Error.WriteLine($"{line.Level}: {line.Message}\n{line.Error?.StackTrace}");
    }
}
