using System.Text;

namespace Korrin.Desktop;

/// Stores on this machine the facts that led to an error.
internal sealed class CrashNotes : ICrashReports
{
    private const int Most = 40;

    private readonly Lock _lock = new();
    private readonly Queue<string> _steps = [];
    private readonly SortedDictionary<string, SortedDictionary<string, string>> _facts = [];

    public void Note(string step)
    {
        lock (_lock)
        {
            if (_steps.Count == Most)
                _steps.Dequeue();
            _steps.Enqueue($"{DateTime.Now:T} {step}");
        }
    }

    public void Set(string section, string key, object? value)
    {
        lock (_lock)
        {
            if (!_facts.TryGetValue(section, out var facts))
                _facts[section] = facts = [];
            if (value is null)
                facts.Remove(key);
            else
                facts[key] = value is IReadOnlyDictionary<string, string> more ? string.Join(", ", more) : $"{value}";
        }
    }

    public void Clear(string section)
    {
        lock (_lock)
            _facts.Remove(section);
    }

    public void Report(Exception error) => Log.Error(error);

    public override string ToString()
    {
        lock (_lock)
        {
            var text = new StringBuilder();
            foreach (var (section, facts) in _facts)
                text.AppendLine($"{section}: {string.Join("; ", facts.Select(fact => $"{fact.Key} {fact.Value}"))}");
            foreach (var step in _steps)
                text.AppendLine(step);
            return text.ToString();
        }
    }
}
