namespace Engine.Platform;

/// Looks at the window before each update.
internal sealed class PlatformModule : EngineModule
{
    /// This module's turn comes first: everything else may ask for the screen.
    public override int Order => -100;

    public override void Begin()
    {
        Current.Screen.Refresh();
        Current.App.Refresh();
    }
}
