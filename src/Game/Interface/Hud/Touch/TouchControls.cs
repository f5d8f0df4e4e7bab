namespace Korrin.UI;

/// Shows the touch controls after the screen was touched, until another device is used again.
public sealed class TouchControls : SceneComponent
{
    public required SceneObject Controls { get; init; }

    protected override void OnEnabled()
    {
        Input.KindChanged += Follow;
        Follow();
    }

    protected override void OnDisabled() => Input.KindChanged -= Follow;

    private void Follow() => Controls.IsActive = Input.Kind == InputKind.Touch;
}
