/*
 * Blends a picture's scale to an offset one on press, and back on release or when the pointer
 * leaves, with two routines that exclude each other. Each start method stops the opposite routine,
 * returns if its own is still running, and otherwise notes the scale to blend from. The end
 * callback clears the routine's field, which lets that direction start again.
 */
namespace DefaultUtils;

/// Swells while it is pressed, also while the game is paused.
public sealed class AnimatedImage : SceneComponent
{
    private Vector3 _startScale;
    private Vector3 _currentScale;
    private Routine? _touchDown;
    private Routine? _touchUp;

    /// The picture that is animated: the object's own when none is given.
    public UiGraphic? Target { get; set; }
    /// <summary>
    /// Checked only for pointer events: direct calls of the two start methods animate even while
    /// this is false, as it is by default.
    /// </summary>
    public bool IsEnabled { get; set; }

    private static UiSettings Settings => UiSettings.Instance;
    private Transform Image => (Target as ScenePart ?? this).Transform;

    protected override void OnCreated()
    {
        _startScale = Image.LocalScale;
        var area = GetOrAdd<PointerArea>();
        area.Pressed += _ => StartIfEnabled(StartTouchDown);
        area.Released += _ => StartIfEnabled(StartTouchUp);
        area.Exited += _ => StartIfEnabled(StartTouchUp);
    }

    public void StartTouchDown()
    {
        Stop(ref _touchUp);
        if (_touchDown is not null)
            return;
        // Blending from the present scale, not from `_startScale`, avoids a jump when the other
        // animation was stopped halfway.
        _currentScale = Image.LocalScale;
        _touchDown = Settings.StartLerp(Settings.TouchAnimationDuration, TouchLerp, () => _touchDown = null, useRealtime: true);
    }

    public void StartTouchUp()
    {
        Stop(ref _touchDown);
        if (_touchUp is not null)
            return;
        _currentScale = Image.LocalScale;
        _touchUp = Settings.StartLerp(Settings.TouchUpAnimationDuration, TouchUpLerp, () => _touchUp = null, useRealtime: true);
    }

    private void TouchLerp(float val) => ScaleTo(_startScale + Settings.ScaleDlt, Settings.TouchImageLerp.At(val));

    private void TouchUpLerp(float val) => ScaleTo(_startScale, Settings.TouchUpImageLerp.At(val));

    private void ScaleTo(Vector3 scale, float share) => Image.LocalScale = Vector3.Blend(_currentScale, scale, share);

    private void StartIfEnabled(Action animation)
    {
        if (IsEnabled)
            animation();
    }

    private static void Stop(ref Routine? routine)
    {
        Settings.StopRoutine(routine);
        routine = null;
    }
}
