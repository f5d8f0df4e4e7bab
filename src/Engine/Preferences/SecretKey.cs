using System.Security.Cryptography;

namespace Engine.Preferences;

/// The key of this installation: made once, readable by its owner alone.
internal static class SecretKey
{
    public const int Length = 32;

    public static byte[] New() => RandomNumberGenerator.GetBytes(Length);

    public static byte[] ReadOrMake(string file)
    {
        if (File.Exists(file))
        {
            var key = File.ReadAllBytes(file);
            if (key.Length == Length) return key;
            Current.Log.Error($"The key in {file} is damaged: secret preferences begin anew.");
            File.Move(file, file + ".damaged", overwrite: true);
        }
        return Make(file);
    }

    /// Whole from the moment it bears its name.
    private static byte[] Make(string file)
    {
        var key = New();
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var next = $"{file}.{Guid.NewGuid():N}";
        using (var stream = new FileStream(next, options))
        {
            stream.Write(key);
            stream.Flush(flushToDisk: true);
        }
        File.Move(next, file);
        return key;
    }
}
