using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Art.Kept;

/// A folder for files that can be made again. They are deleted some days after their last use. Files that were made together with the
/// program are beside it, for all users.
public sealed class CacheFolder(string name, int days = 30)
{
    private static readonly string Program = Path.Combine(AppContext.BaseDirectory, "made");

    /// The files beside the program that were used since `BeginProgram`; null while the game is played.
    private static ConcurrentDictionary<string, bool>? _needed;

    /// A name that is unique to this copy of the program, for a lock between processes.
    internal static string NameOfProgram =>
        $"Korrin-{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(Program))))[..16]}";

    private readonly string _made = Path.Combine(Program, name);

    /// The user's folder; null if the user has none.
    private readonly string? _own = FindHome() is { Length: > 0 } home ? Path.Combine(home, "Korrin", name) : null;
    private int _isTidied;

    private string? Target => _needed is null ? _own : _made;

    public bool CanKeep => Target is not null;

    /// From now on, new files are stored beside the program.
    public static void BeginProgram() => _needed = [];

    /// Deletes the files that were not used since `BeginProgram`, because they belong to an older version.
    public static void EndProgram()
    {
        foreach (var file in Directory.Exists(Program) ? Directory.EnumerateFiles(Program, "*", SearchOption.AllDirectories) : [])
            if (!_needed!.ContainsKey(file))
                File.Delete(file);
        _needed = null;
    }

    /// The path of a file; null if it does not exist.
    public string? Find(string file)
    {
        var made = Path.Combine(_made, file);
        if (File.Exists(made))
        {
            _needed?.TryAdd(made, true);
            return made;
        }
        if (_needed is not null || _own is null)
            return null;
        var own = Path.Combine(_own, file);
        if (!File.Exists(own))
            return null;
        try
        {
            if (File.GetLastWriteTimeUtc(own) < DateTime.UtcNow.AddDays(-0.5))
                File.SetLastWriteTimeUtc(own, DateTime.UtcNow);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null; // another process has just deleted it, or this user may not read it
        }
        return own;
    }

    /// Writes a file. It gets a temporary name first and is then renamed, so that other processes never read half of it. If the disk is
    /// full, the file is only missing and must be made again.
    public void Keep(string file, ReadOnlySpan<byte> data, ReadOnlySpan<byte> head = default)
    {
        if (Target is not { } folder)
            return;
        var path = Path.Combine(folder, file);
        var beside = $"{path}.{Environment.ProcessId}";
        try
        {
            Directory.CreateDirectory(folder);
            if (_needed is null && Interlocked.Exchange(ref _isTidied, 1) == 0)
                Tidy(folder);
            using (var written = File.Create(beside))
            {
                written.Write(head);
                written.Write(data);
            }
            File.Move(beside, path, overwrite: true);
            _needed?.TryAdd(path, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(beside))
                File.Delete(beside); // its folder may be missing
        }
    }

    private void Tidy(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder))
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-days))
                File.Delete(file);
    }

    private static string FindHome()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
            : OperatingSystem.IsMacOS() ? Path.Combine(home, "Library", "Caches")
            : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } asked ? asked
            : home.Length > 0 ? Path.Combine(home, ".cache")
            : "";
    }
}
