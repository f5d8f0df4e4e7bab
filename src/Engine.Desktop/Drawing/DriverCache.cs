namespace Engine.Desktop.Drawing;

/// Without a graphics card translating all shaders takes the driver up to ten seconds. It keeps what it has translated; made together with the program,
/// it lies beside it, and nobody's first game has to wait.
internal static class DriverCache
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "shaders");

    /// Before the driver is loaded.
    public static void Make() => Directory.CreateDirectory(Folder);

    /// Before the driver is loaded, too. In a folder that it can't write to it would keep nothing at all: then it stays with its own.
    public static void Ask()
    {
        if (DriverThread.HasGraphicsCard || !Directory.Exists(Folder)) return;
        try
        {
            using (File.Create(Path.Combine(Folder, $"{Environment.ProcessId}"), 1, FileOptions.DeleteOnClose)) DriverThread.Set("MESA_SHADER_CACHE_DIR", Folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It belongs to somebody else.
        }
    }
}
