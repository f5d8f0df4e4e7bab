namespace Korrin.UI;

/// A list that turns and keeps one item in the middle; the base of both wheels. The player chooses by dragging it, or by touching above or
/// below the middle.
public abstract class SelectionWheel<TItem> : VirtualList<TItem>
    where TItem : SceneComponent
{
    /// Shares of the height, from below, that count as the middle.
    private static readonly Interval MiddleBand = new(0.45f, 0.55f);
    private TItem? _previousSelectedHolder;

    /// Raised when another item has come to the middle.
    public event Action? OnUpdateViewEvent;
    protected int CurrentIndex { get; private set; }
    protected int BeginDragItemIndex { get; private set; }
    protected abstract int MembersCount { get; }

    public void ChangeItemsCountWithChecks(int newCount)
    {
        Loops = CanLoop(newCount);
        _previousSelectedHolder = null;
        Reset(newCount);
        CurrentIndex = Math.Clamp(CurrentIndex, 0, Math.Max(0, newCount - 1));
        BeginDragItemIndex = Math.Clamp(BeginDragItemIndex, 0, Math.Max(0, newCount - 1));
        if (newCount > 0)
            ScrollTo(CurrentIndex);
    }

    /// A wheel can loop only when it has more items than fit in the window, so that none is visible twice.
    public bool CanLoop(int count)
    {
        var fitting = (double)Get<UiBox>().Size.Y / (ItemSize + Spacing) + 2;
        return double.IsInfinity(fitting) || count >= (int)fitting;
    }

    public bool IsValidIndex(int index) => index >= 0 && index < MembersCount;

    /// Brings an item to the middle at once.
    public void TryScrollTo(int index)
    {
        if (!IsValidIndex(index))
            return;
        CurrentIndex = index;
        ScrollTo(index);
    }

    public bool TryGetCenterWorldPosition(out Vector3 position)
    {
        position = Middle?.Transform.Position ?? Vector3.Zero;
        return Middle is not null;
    }

    protected abstract void Highlight(TItem item, bool isActive);

    /// Selects an item, by a touch or at the end of a drag.
    protected abstract void TrySelect(int index, HeroSquadMemberSelectType selectType);

    protected virtual bool CanTap() => true;

    protected override void OnCreated()
    {
        ScrollsY = true;
        Snaps = true;
        DragBegan += _ => BeginDragItemIndex = Middle is { } middle ? IndexOf(middle) : BeginDragItemIndex;
        DragEnded += _ => EndDrag();
        GetOrAdd<PointerArea>().Clicked += Tap;
    }

    protected override void OnLateFrame()
    {
        if (Middle is not { } middle || middle == _previousSelectedHolder)
            return;
        _previousSelectedHolder = middle;
        foreach (var item in Visible)
            Highlight(item, item == middle);
        OnUpdateViewEvent?.Invoke();
    }

    protected virtual void EndDrag()
    {
        if (MembersCount == 0 || !SceneObject.IsActiveInScene)
            return;
        if (Middle is { } middle)
            TrySelect(IndexOf(middle), HeroSquadMemberSelectType.Scroll);
        else
            TryScrollTo(BeginDragItemIndex);
    }

    private void Tap(PointerEvent pointer)
    {
        if (IsDragging || MembersCount == 0 || !CanTap())
            return;
        // The end of a drag counts as a click, too.
        if (Vector2.Distance(pointer.PressedAt, pointer.Position) >= Ui.DragThreshold)
            return;
        if (!pointer.TryGetNormalizedPoint(Get<UiBox>(), clamp01: true, out var at) || MiddleBand.Contains(at.Y))
            return;
        if (IsMoving)
            TryScrollTo(CurrentIndex);
        var index = CurrentIndex + (at.Y > MiddleBand.Max ? -1 : 1);
        if (Loops)
            index = (index + MembersCount) % MembersCount;
        if (IsValidIndex(index))
            TrySelect(index, HeroSquadMemberSelectType.Tap);
    }
}
