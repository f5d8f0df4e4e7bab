namespace Korrin.UI;

/// Makes its group half transparent while an enemy is behind it on the screen.
public sealed class SeeThrough : SceneComponent
{
    private const float GlassAlpha = 0.45f;
    private const float ClearSeconds = 0.12f;
    private const float BackSeconds = 0.4f;

    /// Where foes near the camera are on the screen, in pixels.
    public static List<Rect> Foes { get; } = [];

    protected override void OnFrame()
    {
        var group = Get<UiGroup>();
        var (alpha, seconds) = Foes.Count > 0 && IsFoeBehind(Get<UiBox>().ScreenArea) ? (GlassAlpha, ClearSeconds) : (1, BackSeconds);
        group.Alpha = float.MoveTowards(group.Alpha, alpha, Clock.RealDelta / seconds);
    }

    protected override void OnDisabled() => Get<UiGroup>().Alpha = 1;

    private static bool IsFoeBehind(Rect area)
    {
        foreach (var foe in Foes)
            if (foe.Overlaps(area))
                return true;
        return false;
    }
}
