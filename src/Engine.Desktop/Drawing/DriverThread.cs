using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// Without a graphics card the game's own thread would also work out every corner of the picture. Mesa can do that on a thread of its own:
/// then OpenGL's calls only note down what to do, unless they send much or ask for something.
internal static partial class DriverThread
{
    private const string GraphicsCards = "/dev/dri";

    /// Whether a graphics card draws. Where it can't be found out, one is taken for granted.
    public static bool HasGraphicsCard => !OperatingSystem.IsLinux() || Directory.Exists(GraphicsCards);

    /// Asks Mesa for its own thread. To be called before the driver is loaded.
    public static void Ask()
    {
        if (HasGraphicsCard)
            return;
        Set("mesa_glthread", "true");
        Set("MESA_DEBUG", "silent"); // Mesa would tell the player of its thread
    }

    /// Sets a variable that drivers read, unless the player has set it.
    public static void Set(string variable, string value)
    {
        try
        {
            _ = SetVariable(variable, value, 0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library has its own ways.
        }
    }

    /// The system's own function: drivers do not see what .NET sets.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);
}
