using Engine.Desktop.Drawing;

namespace Engine.Desktop;

/// Shaders that the driver has translated before anybody plays.
public static class ShaderSupplies
{
    /// Writes the translated shaders beside the program. This needs a screen, and is of use only without a graphics card.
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
}
