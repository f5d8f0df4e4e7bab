/*
 * Scrolls an area to a target with a tween in real time, so it also runs while the game is paused.
 */
namespace Korrin.UI;

public static class ScrollRectExtensions
{
    private const float Seconds = 0.5f;

    /// The content's offset that brings the target into view.
    public static Vector2 GetScrollPositionTo(this ScrollArea scroll, UiBox target) => scroll.OffsetFor(target);

    public static Tween ScrollPositionTo(this ScrollArea scroll, UiBox target)
    {
        // Stops movement that is still under way, so that it does not pull against the tween.
        scroll.StopMoving();
        return scroll.Content is { } content ? Tween.Slide(content, scroll.GetScrollPositionTo(target), Seconds).InRealTime() : default;
    }
}
