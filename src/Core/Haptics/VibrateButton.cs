namespace DefaultUtils;

/// A press that is felt: of the button beside it, or of whoever calls.
public sealed class VibrateButton : SceneComponent
{
    protected override void OnCreated() => Find<Button>()?.Clicked += Play;

    public void Play() => HapticPlayback.Play(VibrateType.Pop);
}
