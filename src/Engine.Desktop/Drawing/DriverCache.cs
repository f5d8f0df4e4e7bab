namespace Engine.Desktop.Drawing;

/// Shaders that the driver has translated, kept on disk. Without a graphics card translating all of them takes up to ten seconds; made
/// together with the program, they lie beside it, and nobody's first game has to wait.
internal static class DriverCache
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "shaders");

    /// Names the driver that has translated all shaders.
    private static readonly string Seal = Path.Combine(Folder, "driver");

    private static bool _isUsed;

    /// Whether this driver finds all shaders translated. The driver has to be loaded already.
    public static bool IsMade => _isUsed && File.Exists(Seal) && File.ReadAllText(Seal) == Driver;

    private static string Driver => $"{Gl.Text(GlName.Renderer)} {Gl.Text(GlName.Version)}";

    /// Starts an empty cache. To be called before the driver is loaded.
    public static void Make()
    {
        Directory.CreateDirectory(Folder);
        File.Delete(Seal);
    }

    /// Marks the cache as complete: all shaders are translated now.
    public static void Complete() => File.WriteAllText(Seal, Driver);

    /// Points the driver to this cache, before it is loaded. In a folder that it can't
    /// write to the driver would keep nothing at all: then it stays with its own.
    public static void Ask()
    {
        if (DriverThread.HasGraphicsCard || !Directory.Exists(Folder))
            return;
        try
        {
            using (File.Create(Path.Combine(Folder, $"{Environment.ProcessId}"), 1, FileOptions.DeleteOnClose))
                DriverThread.Set("MESA_SHADER_CACHE_DIR", Folder);
            // if the player has set a folder, that one stays
            _isUsed = Environment.GetEnvironmentVariable("MESA_SHADER_CACHE_DIR") is null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The folder belongs to somebody else: the driver keeps its own cache.
        }
    }
}
