using System.Security.Cryptography;

namespace Engine.Preferences;

/// The key of this installation: made once, readable by its owner alone. All that is secret hangs on it, so a second file holds it too,
/// with a mark that tells whether it is whole.
internal static class SecretKey
{
    public const int Length = 32;
    private const int MarkLength = 8;

    public static byte[] New() => RandomNumberGenerator.GetBytes(Length);

    public static string FileOf(string values) => values + ".key";

    public static string CopyOf(string file) => file + ".copy";

    public static byte[] ReadOrMake(string file, out bool isNew)
    {
        isNew = false;
        var key = Read(file);
        if (Read(CopyOf(file)) is { Length: Length + MarkLength } kept && MarkOf(kept[..Length]).SequenceEqual(kept[Length..]))
            key = kept[..Length];
        else if (key.Length != Length)
        {
            if (File.Exists(file))
            {
                Current.Log.Error($"The key in {file} is damaged: secret preferences begin anew.");
                File.Move(file, file + ".damaged", overwrite: true);
            }
            isNew = true;
            key = New();
        }
        Keep(file, key);
        return key;
    }

    /// Writes what is missing or wrong. A disk that refuses is asked again before
    /// the next secret is written, and whoever writes that tells the error.
    public static void Keep(string file, byte[] key)
    {
        try
        {
            Write(file, key);
            Write(CopyOf(file), [.. key, .. MarkOf(key)]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    private static byte[] Read(string file) => File.Exists(file) ? File.ReadAllBytes(file) : [];

    private static byte[] MarkOf(byte[] key) => SHA256.HashData(key)[..MarkLength];

    /// Writes the file under another name first, so that it is whole from the moment it bears its own.
    private static void Write(string file, byte[] content)
    {
        if (content.SequenceEqual(Read(file)))
            return;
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
            File.Delete(next); // the file is there only when something went wrong
        }
    }
}
