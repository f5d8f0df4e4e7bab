namespace DefaultUtils;

/// A touch for buttons to call.
public sealed class VibrateButton : SceneComponent
{
    public void Play() => HapticPlayback.Play(VibrateType.Pop);
}
