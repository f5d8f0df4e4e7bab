/*
 * Keeps recent log lines for display: Write adds at the front under a lock and drops the oldest
 * beyond the limit, and ToString renders them in that order as coloured text under the same lock.
 */
using System.Text;

namespace Korrin.Cheats;

/// The last lines of the log, the newest first. They may come from any thread.
public sealed class PanelJournal
{
    private const int Remembered = 60;
    private const int Columns = 49;
    private const int MostRows = 4;

    private static readonly Dictionary<LogLevel, string> Inks = new()
    {
        [LogLevel.Info] = "#AAB6EC",
        [LogLevel.Warning] = "#FFB22E",
        [LogLevel.Error] = "#FF4B5C",
    };

    private readonly LinkedList<LogLine> _lines = [];
    private readonly Lock _lock = new();

    /// Errors since the log was last looked at.
    public int Errors { get; private set; }

    public void Write(LogLine line)
    {
        lock (_lock)
        {
            // The count outlives the line: an error that has dropped out of the list still counts
            // until ForgetErrors.
            if (line.Level == LogLevel.Error)
                Errors++;
            _lines.AddFirst(line);
            if (_lines.Count > Remembered)
                _lines.RemoveLast();
        }
    }

    public void ForgetErrors()
    {
        lock (_lock)
            Errors = 0;
    }

    /// <summary>
    /// Line breaks become spaces, then 49 characters make a row and four rows are kept: of 250
    /// characters, 196 show.
    /// </summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        lock (_lock)
            foreach (var (level, message, _, _) in _lines)
                text.Append($"<color={Inks[level]}>")
                    .AppendJoin('\n', message.ReplaceLineEndings(" ").Chunk(Columns).Take(MostRows).Select(row => new string(row)))
                    .Append("</color>\n");
        return text.ToString();
    }
}
