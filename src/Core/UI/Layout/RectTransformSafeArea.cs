namespace DefaultUtils;

/// Keeps a box inside the part of the screen that nothing covers.
public class RectTransformSafeArea : SceneComponent
{
    /// The box that is fitted: the object's own when none is given.
    public UiBox? SafeAreaTransform { get; init; }

    /// Has 1 for each axis that is fitted; along the other the box spans the whole canvas.
    public Vector2 SafeAreaAxis { get; init; } = Vector2.UnitX;

    protected override void OnEnabled()
    {
        ApplySafeArea();
        Screen.Resized += ApplySafeArea;
    }

    protected override void OnDisabled() => Screen.Resized -= ApplySafeArea;

    public void ApplySafeArea()
    {
        var box = SafeAreaTransform ?? Get<UiBox>();
        var safe = Screen.SafeArea;
        box.Anchors = new(safe.Min * SafeAreaAxis / Screen.Size, Vector2.Lerp(Vector2.One, safe.Max / Screen.Size, SafeAreaAxis));
    }
}
