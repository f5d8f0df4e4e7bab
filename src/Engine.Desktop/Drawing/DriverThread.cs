using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// Without a graphics card the game's own thread would also transform every corner of the picture. Mesa can do that on a thread of its own.
/// OpenGL's calls are then only recorded, unless they send much data or return something.
internal static partial class DriverThread
{
    private const string GraphicsCards = "/dev/dri";

    /// Whether there is a graphics card. Where this can't be found out, it is true.
    public static bool HasGraphicsCard => !OperatingSystem.IsLinux() || Directory.Exists(GraphicsCards);

    /// Requests a separate thread from Mesa. Call it before the driver is loaded.
    public static void Ask()
    {
        if (HasGraphicsCard)
            return;
        Set("mesa_glthread", "true");
        Set("MESA_DEBUG", "silent"); // Mesa would tell the player of its thread
    }

    /// Sets an environment variable for drivers, unless the player has set it.
    public static void Set(string variable, string value)
    {
        try
        {
            _ = SetVariable(variable, value, 0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Other C libraries lack this function.
        }
    }

    /// The system's own function, because drivers don't see variables that .NET sets.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);
}
