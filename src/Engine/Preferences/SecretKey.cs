using System.Security.Cryptography;

namespace Engine.Preferences;

/// The encryption key of this installation, made once and readable only by its owner. All secret values depend on it, so a second file
/// holds it too, with a checksum that shows whether it is whole.
internal static class SecretKey
{
    public const int Length = 32;
    private const int MarkLength = 8;

    public static byte[] New() => RandomNumberGenerator.GetBytes(Length);

    public static string FileOf(string values) => values + ".key";

    public static string CopyOf(string file) => file + ".copy";

    /// The key that opens the secrets. The two files hold different keys when one of them came from another computer; where neither opens
    /// anything, the one whose mark says that it is whole counts.
    public static byte[] ReadOrMake(string file, Predicate<byte[]> opens)
    {
        var kept = Read(CopyOf(file));
        var found = new[] { Read(file), kept }.Where(content => content.Length >= Length).Select(content => content[..Length]).ToArray();
        var isWhole = kept.Length == Length + MarkLength && MarkOf(kept[..Length]).SequenceEqual(kept[Length..]);
        var key = Array.Find(found, opens) ?? (isWhole ? kept[..Length] : found.FirstOrDefault()) ?? New();
        Keep(file, key);
        return key;
    }

    /// Writes the key's files if they are missing or wrong. If the disk refuses, this is tried again before the next secret value is
    /// written. The error is reported by the writing of that value.
    public static void Keep(string file, byte[] key)
    {
        try
        {
            foreach (var (place, content) in new[] { (file, key), (CopyOf(file), [.. key, .. MarkOf(key)]) })
                if (Read(place) is var other && !other.SequenceEqual(content))
                {
                    if (other.Length > 0 && !other.AsSpan().StartsWith(key))
                        SetAside(place, file + ".kept");
                    Write(place, content);
                }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    private static byte[] Read(string file) => File.Exists(file) ? File.ReadAllBytes(file) : [];

    private static byte[] MarkOf(byte[] key) => SHA256.HashData(key)[..MarkLength];

    /// Another key is never overwritten: a game that is still elsewhere may need it.
    private static void SetAside(string file, string name)
    {
        var free = name;
        for (var i = 2; File.Exists(free); i++)
            free = $"{name}{i}";
        File.Move(file, free);
    }

    /// Writes to a temporary name first, so that the file is never incomplete under its own name.
    private static void Write(string file, byte[] content)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var next = Path.Combine(folder, $"{Guid.NewGuid():N}"); // short: the file's own name may be as long as names can be
        try
        {
            using (var stream = new FileStream(next, options))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            File.Move(next, file, overwrite: true);
        }
        finally
        {
            File.Delete(next); // the file still exists only after a failure
        }
    }
}
