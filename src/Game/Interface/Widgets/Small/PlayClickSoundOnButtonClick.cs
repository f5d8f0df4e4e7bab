/*
 * Plays the menuClick sound at each click of the component's button.
 */
namespace Korrin.UI;

public sealed class PlayClickSoundOnButtonClick : SceneComponent
{
    private const string SoundKey = "menuClick";

    protected override void OnCreated() => Get<Button>().Clicked += static () => GlobalAudioPlayer.PlaySFX(SoundKey);
}
