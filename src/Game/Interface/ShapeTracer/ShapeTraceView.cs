using R3;

namespace Korrin.UI;

public sealed class ShapeTraceViewModel : ComponentViewModelBase
{
    public ReactiveProperty<IReadOnlyList<Vector2>> TargetPoints { get; } = new([]);

    /// The present end of the stroke.
    public INotifyCommand<Vector2> SetLastStrokePoint { get; } = new NotifyCommand<Vector2>();

    /// Sets the part of the outline that the stroke has reached.
    public INotifyCommand<int> SetSegmentIndex { get; } = new NotifyCommand<int>();
    public IActionCommand ClearStroke { get; } = new ActionCommand();
    public IActionCommand Fail { get; } = new ActionCommand();
    public IActionCommand Complete { get; } = new ActionCommand();
    public INotifyCommand<Vector2> PointerDown { get; } = new NotifyCommand<Vector2>();
    public IActionCommand PointerUp { get; } = new ActionCommand();
    public INotifyCommand<Vector2> Drag { get; } = new NotifyCommand<Vector2>();
}

/// Draws the outline and the stroke, and reports the position of the finger, the mouse, or the stick that moves the stroke's end.
public sealed class ShapeTraceView : ComponentViewBase<ShapeTraceViewModel>
{
    private const int NoPointer = int.MaxValue;

    /// Fast movements are divided into steps of at most this length.
    private const float LongestStep = 0.02f;

    /// Shares of the drawing area that the stick covers in a second.
    private const float StickSpeed = 0.5f;
    private const float StickRest = 0.3f;

    private readonly CoroutineContainer _animation = new();
    private Vector2[] _stroke = [];
    private Vector2 _hand;
    private int _pointer = NoPointer;
    private bool _isStick;

    /// True once the stick was released: a player who came running still holds it, and this must not draw.
    private bool _isStickFree;

    public required UiLine TargetRenderer { get; init; }
    public required UiLine AnimationRenderer { get; init; }
    public required UiLine StrokeRenderer { get; init; }

    /// Where the drawing begins.
    public required UiBox StartPoint { get; init; }
    public required SceneObject DrawParticlesUnderFinger { get; init; }

    /// The flash after a stroke that went wrong: its colour and opacity at the peak, how wide the outline becomes, in its normal widths, and
    /// its duration in seconds.
    public Color FailColor { get; init; } = Color.Hex("#FF4B5C");
    public float FailAlpha { get; init; } = 0.8f;
    public float FailScale { get; init; } = 1.3f;
    public float FailDuration { get; init; } = 1;

    /// The same for the finished drawing.
    public Color CompleteColor { get; init; } = Color.Hex("#FFE9A8");
    public float CompleteAlpha { get; init; } = 0.8f;
    public float CompleteScale { get; init; } = 1.3f;
    public float CompleteDuration { get; init; } = 1;

    protected override void OnPrepared()
    {
        var area = GetOrAdd<PointerArea>();
        area.Pressed += Press;
        area.DragBegan += Drag;
        area.Dragged += Drag;
        area.Released += Release;
    }

    protected override void OnBind(ShapeTraceViewModel model)
    {
        Follow(
            model.TargetPoints,
            points =>
            {
                TargetRenderer.Points = AnimationRenderer.Points = points;
                AnimationRenderer.Color = default;
                if (points.Count > 0)
                    Place(StartPoint, points[0]);
            }
        );
        Obey(model.SetLastStrokePoint, SetLastStrokePoint);
        Obey(model.SetSegmentIndex, SetSegmentIndex);
        Obey(model.ClearStroke, () => Apply([]));
        Obey(model.Fail, () => Flash(FailColor with { A = FailAlpha }, FailScale, FailDuration, FailColor with { A = 0 }));
        Obey(model.Complete, () => Flash(CompleteColor with { A = CompleteAlpha }, CompleteScale, CompleteDuration, StrokeRenderer.Color));
    }

    protected override void OnDisabled()
    {
        _pointer = NoPointer;
        _isStick = false;
        _isStickFree = false;
    }

    protected override void OnFrame()
    {
        var stick = Input.Action("Move").Direction;
        var isResting = stick.Length() < StickRest;
        _isStickFree = isResting || _isStickFree && Get<UiBox>().IsInFront; // while a window above is open, the stick belongs to it
        var canDraw = !isResting && _isStickFree && _pointer == NoPointer;
        if (!canDraw || ViewModel is not { TargetPoints.Value: { Count: > 1 } target } model)
            return;
        if (!_isStick || _stroke.Length == 0)
            model.PointerDown.Execute(target[0]);
        _isStick = true;
        if (_stroke.Length > 0)
            model.Drag.Execute(_stroke[^1] + stick * StickSpeed * Clock.RealDelta);
    }

    private void Press(PointerEvent pointer)
    {
        if (!pointer.TryGetNormalizedPoint(Get<UiBox>(), clamp01: true, out _hand))
            return;
        _pointer = pointer.Pointer;
        _isStick = false;
        ViewModel?.PointerDown.Execute(_hand);
    }

    private void Drag(PointerEvent pointer)
    {
        if (pointer.Pointer != _pointer || !pointer.TryGetNormalizedPoint(Get<UiBox>(), clamp01: true, out var to))
            return;
        var from = _hand;
        _hand = to;
        for (int i = 1, steps = (int)MathF.Ceiling(Vector2.Distance(from, to) / LongestStep); i <= steps; i++)
            ViewModel?.Drag.Execute(Vector2.Lerp(from, to, (float)i / steps));
    }

    private void Release(PointerEvent pointer)
    {
        _pointer = NoPointer;
        ViewModel?.PointerUp.Execute();
    }

    private void SetSegmentIndex(int index)
    {
        var target = TargetRenderer.Points;
        index = Math.Clamp(index, 0, Math.Max(0, target.Count - 2));
        _stroke = [.. target.Take(index + 1), target[index]];
    }

    private void SetLastStrokePoint(Vector2 point)
    {
        if (_stroke.Length == 0)
            return;
        _stroke[^1] = point;
        Apply([.. _stroke]);
        Place(DrawParticlesUnderFinger.Get<UiBox>(), point);
    }

    private void Apply(Vector2[] stroke)
    {
        StrokeRenderer.Points = _stroke = stroke;
        DrawParticlesUnderFinger.IsActive = stroke.Length > 0;
    }

    private void Place(UiBox box, Vector2 at) => box.Offset = (at - new Vector2(0.5f)) * Get<UiBox>().Size;

    /// Blends from one colour to another and back. The completed drawing stays visible afterwards.
    private void Flash(Color color, float scale, float seconds, Color rest)
    {
        var width = TargetRenderer.Width;
        _animation.Start(
            CoroutineExtention.StartLerp(
                seconds,
                progress =>
                {
                    var height = MathF.Sin(progress * MathF.PI);
                    AnimationRenderer.Color = Color.Blend(rest, color, height);
                    AnimationRenderer.Width = width * float.Lerp(1, scale, height);
                },
                useRealtime: true
            )
        );
    }
}
