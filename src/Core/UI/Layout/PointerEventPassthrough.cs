namespace DefaultUtils;

/// Passes all pointer events to the first widget below that handles them.
public sealed class PointerEventPassthrough : SceneComponent
{
    private readonly List<UiGraphic> _raycastResults = [];

    public bool DisableSelfRaycast { get; init; }

    protected override void OnCreated()
    {
        if (DisableSelfRaycast && Find<UiGraphic>() is { } graphic)
            graphic.CatchesPointers = false;
        var area = GetOrAdd<PointerArea>();
        area.Pressed += ForwardEvent;
        area.Released += ForwardEvent;
        area.Clicked += ForwardEvent;
        area.Entered += ForwardEvent;
        area.Exited += ForwardEvent;
        area.DragBegan += ForwardEvent;
        area.Dragged += ForwardEvent;
        area.DragEnded += ForwardEvent;
        area.Scrolled += ForwardEvent;
    }

    public void ForwardEvent(PointerEvent eventData)
    {
        _raycastResults.Clear();
        foreach (var graphic in Ui.At(eventData.Position, _raycastResults))
            // Widgets on this object or below it are passed over: they would only hand the event back.
            if (!graphic.Transform.IsWithin(Transform) && Ui.Send(graphic, eventData))
                return;
    }
}
