namespace Engine.Desktop.Drawing;

/// A cache on disk of the shaders that the driver has compiled. Without a graphics card compiling all of them takes up to ten seconds. The
/// cache is built with the program and shipped beside it, so that no player has to wait.
internal static class DriverCache
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "shaders");

    /// A file with the name of the driver that compiled all shaders.
    private static readonly string Seal = Path.Combine(Folder, "driver");

    private static bool _isUsed;

    /// Whether all shaders are in the cache for this driver. The driver must be loaded already.
    public static bool IsMade => _isUsed && File.Exists(Seal) && File.ReadAllText(Seal) == Driver;

    private static string Driver => $"{Gl.Text(GlName.Renderer)} {Gl.Text(GlName.Version)}";

    /// Starts an empty cache. Call it before the driver is loaded.
    public static void Make()
    {
        Directory.CreateDirectory(Folder);
        File.Delete(Seal);
    }

    /// Marks the cache as complete.
    public static void Complete() => File.WriteAllText(Seal, Driver);

    /// Sets this cache for the driver, before it is loaded. In a folder that the driver can't write to, it would cache nothing at all, so
    /// it then keeps its own cache.
    public static void Ask()
    {
        if (DriverThread.HasGraphicsCard || !Directory.Exists(Folder))
            return;
        try
        {
            using (File.Create(Path.Combine(Folder, $"{Environment.ProcessId}"), 1, FileOptions.DeleteOnClose))
                DriverThread.Set("MESA_SHADER_CACHE_DIR", Folder);
            // a folder that the player has set stays in use
            _isUsed = Environment.GetEnvironmentVariable("MESA_SHADER_CACHE_DIR") is null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The folder is read-only for this user, so the driver keeps its own cache.
        }
    }
}
