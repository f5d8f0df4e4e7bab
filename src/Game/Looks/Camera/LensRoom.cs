namespace Korrin.Camera;

/// Finds a direction in which the camera has room before a person, so that no kiosk or house fills the picture.
public static class LensRoom
{
    /// Metres from the person to the camera, and above the ground: it looks over benches and rails.
    private const float Far = 4.6f;
    private const float Eyes = 1.6f;

    /// The shorter distance that is enough in a fight, where seeing the person matters more.
    private const float Close = 2.4f;

    /// Degrees to both sides of that direction that must be free; a post is narrower.
    private const float Beside = 10;

    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor");

    /// The first of these directions in which there is room. In the first one a post behind the camera, or a wall close by, is accepted.
    public static Vector3? FindView(Vector3 feet, params ReadOnlySpan<Vector3> views) => FindView(feet, Far, views);

    /// The first of these directions in which there is room for the shorter distance that is enough in a fight.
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
