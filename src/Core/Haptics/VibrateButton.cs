namespace DefaultUtils;

/// Vibrates when the button beside it is pressed, or when it is called.
public sealed class VibrateButton : SceneComponent
{
    protected override void OnCreated() => Find<Button>()?.Clicked += Play;

    public void Play() => HapticPlayback.Play(VibrateType.Pop);
}
