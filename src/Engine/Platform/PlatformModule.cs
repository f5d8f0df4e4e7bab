namespace Engine.Platform;

/// Reads the window's state before each update.
internal sealed class PlatformModule : EngineModule
{
    /// Runs first, because every other module may use the screen.
    public override int Order => -100;

    public override void Begin()
    {
        Current.Screen.Refresh();
        Current.App.Refresh();
    }
}
