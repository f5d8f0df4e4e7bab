namespace Korrin.Session;

/// What watches over the game while it is played.
public static class SessionBindingUtility
{
    public static void BindSession(Container container)
    {
        container.Bind<FreePlayStatusProvider>();
        container.Bind<InactiveStatusProvider>();
        container.Bind<DangerDetectorService>();
        container.Bind<GameSessionsManager>();
    }
}
