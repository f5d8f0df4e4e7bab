using System.Collections.Concurrent;

namespace Korrin.Visuals;

/// Where the system keeps what can be made again.
internal static class CacheFolder
{
    /// Days that something stays which nobody uses.
    private const int Patience = 30;

    private static readonly ConcurrentDictionary<string, bool> Tidied = [];

    /// None when the user has no place for it.
    public static string? Find(string name)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var root = OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
            : OperatingSystem.IsMacOS() ? Path.Combine(home, "Library", "Caches")
            : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } asked ? asked
            : home.Length > 0 ? Path.Combine(home, ".cache") : "";
        return root.Length == 0 ? null : Path.Combine(root, "Korrin", name);
    }

    /// Written beside and then moved, so that nobody reads half of it. A full disk costs time, not what was made.
    public static void Keep(string file, ReadOnlySpan<byte> data, ReadOnlySpan<byte> head = default)
    {
        var beside = $"{file}.{Environment.ProcessId}";
        try
        {
            var folder = Directory.CreateDirectory(Path.GetDirectoryName(file)!).FullName;
            if (Tidied.TryAdd(folder, true)) Tidy(folder);
            using (var written = File.Create(beside))
            {
                written.Write(head);
                written.Write(data);
            }
            File.Move(beside, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(beside)) File.Delete(beside); // its folder may be missing
        }
    }

    private static void Tidy(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder))
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-Patience)) File.Delete(file);
    }
}
