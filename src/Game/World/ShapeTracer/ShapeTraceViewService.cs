using R3;

namespace Korrin.World;

public interface IShapeTraceViewService
{
    event Action? OnBeginTrace;
    event Action? OnFailed;
    event Action? OnComplete;
    event Action? OnHide;

    /// The progress of the present stroke, from 0 to 1.
    ReadOnlyReactiveProperty<float> Progress { get; }

    /// True while the player is drawing, or while another window is open above.
    bool IsBusy { get; }

    /// True if the player continued without drawing the shape.
    bool IsLeft { get; }

    /// The task ends when the shape is complete and its animation is over, when the player leaves, or when it is cancelled. The shape is
    /// not hidden automatically.
    Task ShowAsync(ShapeDefinition shape, bool showBackground, CancellationToken token);

    /// Draws the shape for the player, and shows a message about that.
    void Help();
    void Hide();

    /// Erases the stroke.
    void Reset();
}

/// Shows a shape, and keeps the stroke on its outline.
public sealed class ShapeTraceViewService(IWindowProvider windowProvider, IViewNavigationTrackingService navigation)
    : IShapeTraceViewService,
        INeedInitialize,
        IDisposable
{
    private const string ViewName = "ShapeTracer";

    /// Seconds for the final animation.
    private const float Applause = 1.05f;

    /// Seconds to read the message that help was given.
    private const float Reading = 2.5f;

    /// Seconds without movement after which the player no longer counts as drawing. Releasing a stick doesn't end the stroke.
    private const float Still = 0.5f;

    /// The share of the outline at which the rest is completed automatically when the pointer is released.
    private const float Nearly = 0.94f;

    /// The distance to the end, as a share of the drawing area, at which the dot under the pointer covers it. The shape looks complete
    /// then, so it counts as complete.
    private const float Covered = 0.05f;

    /// Seconds in which it can't be left. A player who has just skipped something has not seen the shape yet.
    private const float Unseen = 0.8f;

    private readonly ShapeTraceCore _core = new();
    private readonly ReactiveProperty<float> _progress = new();
    private ShapeTracerPopupViewModel _popup = null!;
    private Vector2[] _targetPoints = [];
    private int _currentSegment;
    private double _lastMove;
    private double _shownAt;
    private ViewOverStreet? _view;
    private bool _isPathComplete;

    public event Action? OnBeginTrace;
    public event Action? OnFailed;
    public event Action? OnComplete;
    public event Action? OnHide;

    public ReadOnlyReactiveProperty<float> Progress => _progress;
    public bool IsBusy => Clock.RealNow < _lastMove + Still || navigation.CurrentViewName != ViewName;
    public bool IsLeft { get; private set; }

    private ShapeTraceViewModel Shape => _popup.Shape;

    public void Initialize()
    {
        _popup = windowProvider.GetPopup<ShapeTracerPopupViewModel>(asSingle: true);
        _core.OnProgress += OnCoreProgress;
        _core.OnFailed += OnCoreFailed;
        _core.OnCompleted += OnCoreCompleted;
        _core.OnBegin += BeginTrace;
        _popup.Leave.AddListener(() => IsLeft |= !_isPathComplete && Clock.RealNow >= _shownAt + Unseen);
    }

    public void Dispose()
    {
        _core.OnProgress -= OnCoreProgress;
        _core.OnFailed -= OnCoreFailed;
        _core.OnCompleted -= OnCoreCompleted;
        _core.OnBegin -= BeginTrace;
    }

    public async Task ShowAsync(ShapeDefinition shape, bool showBackground, CancellationToken token)
    {
        _view ??= new(navigation, ViewName);
        _isPathComplete = false;
        IsLeft = false;
        _shownAt = Clock.RealNow;
        _popup.IsHelped.Value = false;
        _targetPoints = shape.BuildTargetPoints();
        _core.Setup(_targetPoints, new(shape.ClosedLoop, shape.EnforceDirection, shape.Tolerance));
        Reset();
        _popup.TryShow.Execute(null);
        Shape.TargetPoints.Value = _targetPoints;
        _popup.ShowBackground.Value = showBackground;
        _popup.ShapeTracerTutorial.PathPoints.Value = _targetPoints;
        _popup.ShapeTracerTutorial.SetActive.Execute(true);
        Shape.PointerDown.AddListener(PointerDown);
        Shape.PointerUp.AddListener(PointerUp);
        Shape.Drag.AddListener(Drag);
        try
        {
            if (!await Wait.Until(() => _isPathComplete || IsLeft).Unless(token) || !_isPathComplete)
                return;
        }
        finally
        {
            Shape.PointerDown.RemoveListener(PointerDown);
            Shape.PointerUp.RemoveListener(PointerUp);
            Shape.Drag.RemoveListener(Drag);
        }
        Shape.ClearStroke.Execute();
        Shape.Complete.Execute();
        await Wait.RealSeconds(_popup.IsHelped.Value ? Reading : Applause).Unless(token);
    }

    public void Help()
    {
        if (_isPathComplete)
            return;
        _popup.IsHelped.Value = true;
        _popup.ShapeTracerTutorial.SetActive.Execute(false);
        OnCoreCompleted();
    }

    public void Hide()
    {
        _popup.ShapeTracerTutorial.SetActive.Execute(false);
        _popup.Hide.Execute(null);
        _view?.Dispose();
        _view = null;
        OnHide?.Invoke();
    }

    public void Reset()
    {
        _progress.Value = 0;
        Shape.ClearStroke.Execute();
        _core.Reset();
    }

    private void PointerDown(Vector2 point) => _core.TryBegin(point);

    private void PointerUp()
    {
        if (!_core.IsActive)
            return;
        if (_core.Progress01 > Nearly)
            DrawRest();
        _core.End();
        _popup.ShapeTracerTutorial.SetActive.Execute(!_isPathComplete);
    }

    private void Drag(Vector2 point)
    {
        if (!_core.IsActive)
            return;
        _lastMove = Clock.RealNow;
        var isStart = _progress.Value == 0;
        var step = _core.Step(point);
        if (isStart && step.Progress01 > 0)
            _popup.ShapeTracerTutorial.SetActive.Execute(false);
        if (step.Status != ShapeTraceStatus.Accepted)
            return;
        if (step.SegmentIndex != _currentSegment)
            Shape.SetSegmentIndex.Execute(_currentSegment = step.SegmentIndex);
        Shape.SetLastStrokePoint.Execute(step.ProjectedPoint01);
        if (step.Progress01 > Nearly && Vector2.Distance(step.ProjectedPoint01, _targetPoints[^1]) < Covered)
            DrawRest();
    }

    private void DrawRest()
    {
        foreach (var point in _targetPoints.Skip(_currentSegment + 1))
            _core.Step(point);
    }

    private void BeginTrace()
    {
        OnBeginTrace?.Invoke();
        _lastMove = Clock.RealNow;
        _currentSegment = 0;
        Shape.ClearStroke.Execute();
        Shape.SetSegmentIndex.Execute(0);
        Shape.SetLastStrokePoint.Execute(_targetPoints[0]);
    }

    private void OnCoreProgress(float progress) => _progress.Value = progress;

    private void OnCoreFailed()
    {
        OnFailed?.Invoke();
        Shape.ClearStroke.Execute();
        Shape.Fail.Execute();
        _popup.ShapeTracerTutorial.SetActive.Execute(true);
    }

    private void OnCoreCompleted()
    {
        _isPathComplete = true;
        OnComplete?.Invoke();
    }
}
