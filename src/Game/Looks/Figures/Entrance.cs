namespace Korrin.Visuals;

/// Holds a picture back until the figures that it is about are there.
public static class Entrance
{
    /// Waits for all figures that a scene awaits, for so many real seconds at most.
    public static async Task OfAll(float atMost)
    {
        for (var end = Clock.RealNow + atMost; Clock.RealNow < end && IsSomebodyMissing(); )
            await Wait.Frame;
    }

    private static bool IsSomebodyMissing() =>
        Device.IsSeen && Scenes.FindAll<Figure>().Exists(static figure => figure is { IsAwaited: true, IsShown: false });
}
