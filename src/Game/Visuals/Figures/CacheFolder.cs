namespace Korrin.Visuals;

/// Where the system keeps what can be made again.
internal static class CacheFolder
{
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
}
