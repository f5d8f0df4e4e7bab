using System.Security.Cryptography;

namespace Engine.Preferences;

/// The key of this installation: made once, readable by its owner alone. All that is secret hangs on it, so a second file holds it too,
/// with a mark that tells whether it is whole.
internal static class SecretKey
{
    public const int Length = 32;
    private const int MarkLength = 8;

    public static byte[] New() => RandomNumberGenerator.GetBytes(Length);

    public static byte[] ReadOrMake(string file)
    {
        var (known, copy) = (Read(file), file + ".copy");
        if (Read(copy) is { Length: Length + MarkLength } kept && MarkOf(kept[..Length]).SequenceEqual(kept[Length..]))
        {
            var key = kept[..Length];
            if (!key.SequenceEqual(known)) TryReplace(file, key);
            return key;
        }
        if (known.Length != Length)
        {
            if (File.Exists(file))
            {
                Current.Log.Error($"The key in {file} is damaged: secret preferences begin anew.");
                File.Move(file, file + ".damaged", overwrite: true);
            }
            Write(file, known = New(), isNew: true);
        }
        TryReplace(copy, [.. known, .. MarkOf(known)]);
        return known;
    }

    private static byte[] Read(string file) => File.Exists(file) ? File.ReadAllBytes(file) : [];

    private static byte[] MarkOf(byte[] key) => SHA256.HashData(key)[..MarkLength];

    /// With one of the two files everything still works: the next start tries again.
    private static void TryReplace(string file, byte[] content)
    {
        try
        {
            Write(file, content, isNew: false);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Current.Log.Error($"The key could not be kept in {file}: {error.Message}");
        }
    }

    /// Whole from the moment it bears its name.
    private static void Write(string file, byte[] content, bool isNew)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var next = $"{file}.{Guid.NewGuid():N}";
        try
        {
            using (var stream = new FileStream(next, options))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            File.Move(next, file, overwrite: !isNew);
        }
        finally
        {
            File.Delete(next); // there only when something went wrong
        }
    }
}
