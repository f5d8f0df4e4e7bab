/*
 * Keeps a picture transparent and its waiting sign on until the texture is a camera's or has a
 * version above 0, checking each frame, and then fades the picture in.
 */
namespace Korrin.UI;

/// Shown in place of a picture that is still being painted.
public sealed class PortraitWait : SceneComponent
{
    private const float FadeSeconds = 0.18f;

    public required Picture Portrait { get; init; }
    public required UiGroup Shown { get; init; }
    public SceneObject? Waiting { get; init; }

    /// <summary>
    /// A whole fade's worth of time makes a picture that is already painted opaque at once.
    /// </summary>
    protected override void OnEnabled() => Show(FadeSeconds);

    protected override void OnFrame() => Show(Clock.RealDelta);

    private void Show(float seconds)
    {
        var isPainted = Portrait.Sprite?.Texture is CameraTexture or { Version: > 0 } || !GamePictures.AreSeen;
        Shown.Alpha = isPainted ? MathF.Min(1, Shown.Alpha + seconds / FadeSeconds) : 0;
        Waiting?.IsActive = !isPainted;
    }
}
