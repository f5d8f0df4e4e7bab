using Engine.Desktop.Drawing;

namespace Engine.Desktop;

/// Shaders that are compiled in advance and shipped with the program.
public static class ShaderSupplies
{
    /// Writes the compiled shaders beside the program. Needs a screen, and is useful only without a graphics card.
    public static void Make()
    {
        if (DriverThread.HasGraphicsCard)
            return;
        DriverCache.Make();
        using var window = new DesktopWindow("Korrin", 64, 64, isHidden: true);
        window.Drawing.Do(() =>
        {
            WarmUp.Begin();
            WarmUp.Complete();
            DriverCache.Complete();
        });
    }

    /// Writes the text of all shaders into a folder, each program as the driver gets it: `*.vert` and `*.frag` of one name.
    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        using var window = new DesktopWindow("Korrin", 64, 64, isHidden: true);
        ShaderProgram.Folder = folder;
        window.Drawing.Do(WarmUp.DrawAll);
        ShaderProgram.Folder = null;
    }
}
