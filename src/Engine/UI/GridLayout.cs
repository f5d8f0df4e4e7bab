namespace Engine.UI;

/// Arranges the active children in rows of so many, from the upper left. All get the size of the first.
public sealed class GridLayout : SceneComponent, ILayout
{
    public int Columns { get; set; } = 3;
    public Vector2 Spacing { get; set; }

    /// Whether the rows together are centred in the box.
    public bool IsCentered { get; set; }

    /// Whether the last row is at the bottom of the box, with the others above it.
    public bool StandsOnBottom { get; set; }

    /// Whether the items of a row that is too long for the box overlap, like cards in a hand.
    public bool Squeezes { get; set; }

    public bool Arrange(UiBox box)
    {
        var area = box.OwnArea;
        var index = 0;
        var size = Vector2.Zero;
        if (IsCentered || StandsOnBottom)
            area = Needed(box);
        var excess = Squeezes ? Needed(box).Size.X - box.OwnArea.Size.X : 0;
        foreach (var child in box.Transform.Children)
        {
            if (!child.SceneObject.IsActive || child.Find<UiBox>() is not { } inner)
                continue;
            if (index == 0)
                size = inner.Size;
            var corner = new Vector2(
                area.Min.X + index % Columns * (size.X + Spacing.X),
                area.Max.Y - size.Y - index / Columns * (size.Y + Spacing.Y)
            );
            if (excess > 0 && corner.X > area.Min.X)
                corner.X -= excess * (corner.X - area.Min.X) / (box.OwnArea.Size.X + excess - size.X);
            corner.X += (corner.Y + size.Y / 2 - box.OwnArea.Center.Y) * box.Lean;
            var place = corner + size * inner.Pivot;
            if (child.LocalPosition.X != place.X || child.LocalPosition.Y != place.Y)
                child.LocalPosition = new(place, child.LocalPosition.Z);
            index++;
        }
        return false;
    }

    private Rect Needed(UiBox box)
    {
        var count = 0;
        var size = Vector2.Zero;
        foreach (var child in box.Transform.Children)
        {
            if (!child.SceneObject.IsActive || child.Find<UiBox>() is not { } inner)
                continue;
            if (count++ == 0)
                size = inner.Size;
        }
        var columns = Math.Min(count, Columns);
        var rows = (count + Columns - 1) / Columns;
        var room = new Vector2(columns, rows) * (size + Spacing) - Spacing;
        return IsCentered ? Rect.Around(box.OwnArea.Center, room) : new(box.OwnArea.Min, box.OwnArea.Min + room);
    }

    internal override void BeginWork() => GetOrAdd<UiBox>().AddLayout(this, isFirst: true);

    internal override void EndWork() => Find<UiBox>()?.Layouts.Remove(this);
}
