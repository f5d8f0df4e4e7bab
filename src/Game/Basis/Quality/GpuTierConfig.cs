namespace Korrin.Infrastructure;

/// Graphics chips by a part of their names, in lower case; the first that fits counts.
public sealed class GpuTierConfig : Asset
{
    public IReadOnlyList<GpuEntry> Entries { get; init; } = [];

    public QualityLevel? Find(string graphicsName)
    {
        var name = graphicsName.ToLowerInvariant().Replace("(tm)", "").Replace("(r)", "").Trim();
        return name.Length == 0
            ? null
            : Entries.FirstOrDefault(entry => entry.Substrings.Any(part => name.Contains(part, StringComparison.Ordinal)))?.Quality;
    }
}

public sealed record GpuEntry(QualityLevel Quality, IReadOnlyList<string> Substrings);
