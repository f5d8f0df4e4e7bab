namespace Korrin.Camera;

/// Whether the lens has room behind whoever is seen, so that no kiosk and no house fills the picture.
public static class LensRoom
{
    /// Metres from whoever is seen to the lens, and above the ground: it looks over benches and rails.
    private const float Far = 4.6f;
    private const float Eyes = 1.6f;

    /// Metres to which the lens may come in a fight, where more depends on who is seen.
    private const float Close = 2.4f;

    /// Degrees to both sides of that way: a post takes less.
    private const float Beside = 10;

    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor");

    /// The first of these ways to look for which there is room. The first one may have a post behind it, or pass close by a wall.
    public static Vector3? FindView(Vector3 feet, params ReadOnlySpan<Vector3> views) => FindView(feet, Far, views);

    /// The same in a fight.
    public static Vector3? FindFightView(Vector3 feet, params ReadOnlySpan<Vector3> views) => FindView(feet, Close, views);

    private static Vector3? FindView(Vector3 feet, float room, ReadOnlySpan<Vector3> views)
    {
        for (var i = 0; i < views.Length; i++)
        {
            var back = -views[i].Normalized;
            var (isFree, isFreeBeside) = (IsFree(back), IsFree(back.Turned(-Beside)) && IsFree(back.Turned(Beside)));
            if (i == 0 ? isFree || isFreeBeside : isFree && isFreeBeside)
                return views[i];
        }
        return null;

        bool IsFree(Vector3 back) => !Physics.Cast(new(feet + Vector3.Up * Eyes, back), room, Things, out _);
    }
}
