namespace Korrin.UI;

/// The areas of texts and signs that must stay readable, in the space of a window, and the free room beside them for widgets that follow
/// things in the world. Widgets that move by themselves are not included: each window avoids its own.
public sealed class FreeRoom(UiBox space, Transform? own = null)
{
    private readonly List<Rect> _frames = [];
    private readonly List<Rect> _boards = [];
    private int _seenAt = -1;

    /// The areas of widgets with a fixed place on the screen.
    public IReadOnlyList<Rect> Frames => See()._frames;

    /// The areas of signs that stand in the world.
    public IReadOnlyList<Rect> Boards => See()._boards;

    /// How far up or down an area has to move, towards the middle of the screen, so that it covers no frame.
    public float FindWay(Rect area)
    {
        var way = 0f;
        for (var i = 0; i < Frames.Count; i++)
        {
            if (FindCovered(new(area.Min + Vector2.UnitY * way, area.Max + Vector2.UnitY * way)) is not { } frame)
                break;
            way = frame.Center.Y > space.Area.Center.Y ? frame.Min.Y - area.Max.Y : frame.Max.Y - area.Min.Y;
        }
        return way;
    }

    /// How far up or down an area has to move, by the shorter way, so that it covers no board.
    public float FindWayOffBoards(Rect area)
    {
        foreach (var board in Boards)
            if (board.Overlaps(area))
                return board.Max.Y - area.Min.Y < area.Max.Y - board.Min.Y ? board.Max.Y - area.Min.Y : board.Min.Y - area.Max.Y;
        return 0;
    }

    private Rect? FindCovered(Rect area)
    {
        foreach (var frame in _frames)
            if (frame.Overlaps(area))
                return frame;
        return null;
    }

    /// Collects the areas, once a frame.
    private FreeRoom See()
    {
        if (_seenAt == Clock.Frame)
            return this;
        _seenAt = Clock.Frame;
        _frames.Clear();
        _boards.Clear();
        foreach (var box in ReadInPeace.Kept)
            if ((own is null || !box.Transform.IsWithin(own)) && ReadInPeace.IsSeen(box) && space.TryToLocal(box.ScreenArea, out var area))
                (ReadInPeace.IsInWorld(box) ? _boards : _frames).Add(area);
        return this;
    }
}
