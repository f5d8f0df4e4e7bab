namespace Engine.Desktop.Drawing;

/// Without a graphics card translating all shaders takes the driver up to ten seconds. It keeps what it has translated; made together with the program,
/// it lies beside it, and nobody's first game has to wait.
internal static class DriverCache
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "shaders");

    /// Names the driver that has translated all shaders.
    private static readonly string Seal = Path.Combine(Folder, "driver");

    private static bool _isUsed;

    /// This driver finds all shaders translated. It is to be loaded already.
    public static bool IsMade => _isUsed && File.Exists(Seal) && File.ReadAllText(Seal) == Driver;

    private static string Driver => $"{Gl.Text(GlName.Renderer)} {Gl.Text(GlName.Version)}";

    /// Before the driver is loaded.
    public static void Make()
    {
        Directory.CreateDirectory(Folder);
        File.Delete(Seal);
    }

    /// All shaders are translated now.
    public static void Complete() => File.WriteAllText(Seal, Driver);

    /// Before the driver is loaded, too. In a folder that it can't write to it would keep nothing at all: then it stays with its own.
    public static void Ask()
    {
        if (DriverThread.HasGraphicsCard || !Directory.Exists(Folder))
            return;
        try
        {
            using (File.Create(Path.Combine(Folder, $"{Environment.ProcessId}"), 1, FileOptions.DeleteOnClose))
                DriverThread.Set("MESA_SHADER_CACHE_DIR", Folder);
            _isUsed = Environment.GetEnvironmentVariable("MESA_SHADER_CACHE_DIR") is null; // else it stays where the player wants it
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It belongs to somebody else.
        }
    }
}
