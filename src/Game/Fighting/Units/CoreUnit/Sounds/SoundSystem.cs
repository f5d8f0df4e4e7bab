/*
 * Fades a unit's falling and swinging sounds in and out. Both pairs of public methods lead to the
 * same Play and Stop, which get the configuration and, by reference, the tween field of that
 * sound. Each new fade replaces the one in the field, so a sound has one fade at a time. Construct
 * must supply the shelf first; until then Play does nothing.
 */
namespace Korrin.Units.CoreUnit;

public sealed class SoundSystem : UnitComponent, ISoundSystem
{
    private SoundShelf? _shelf;
    private Tween _fallingSoundTween;
    private Tween _swingSoundTween;

    public SoundConfiguration? FallingSoundConfiguration { get; init; }
    public SoundConfiguration? SwingSoundConfiguration { get; init; }

    public void Construct(SoundShelf shelf) => _shelf = shelf;

    public void PlayFallingSound() => Play(FallingSoundConfiguration, ref _fallingSoundTween);

    public void PlaySwingSound() => Play(SwingSoundConfiguration, ref _swingSoundTween);

    public void StopFallingSound() => Stop(FallingSoundConfiguration, ref _fallingSoundTween);

    public void StopSwingSound() => Stop(SwingSoundConfiguration, ref _swingSoundTween);

    private void Play(SoundConfiguration? sound, ref Tween fade)
    {
        if (sound is not { Clips.Count: > 0 } || !Device.HasSound)
            return;
        var clip = sound.Clips[RandomServiceProvider.GetDefault().Range(0, sound.Clips.Count)];
        // Leaves before the old fade is touched, so a fade that is already running goes on.
        if (_shelf?.Effect(clip.ToString()!, Clock.RealNow) is not { } effect)
            return; // the sound is still being made
        // The old fade must end before the volume is reset, or two tweens would write to the same
        // source.
        fade.Stop();
        var source = sound.AudioSource;
        source.Sound = effect;
        source.Volume = 0;
        source.Play();
        fade = Fade(source, sound.Volume, sound.FadeInDuration).With(sound.FadeInEase).After(sound.FadeInDelay);
    }

    private static void Stop(SoundConfiguration? sound, ref Tween fade)
    {
        if (sound is null)
            return;
        fade.Stop();
        // Fades to 0 and only then stops the source, so that the sound is not cut off.
        fade = Fade(sound.AudioSource, 0, sound.FadeOutDuration)
            .With(sound.FadeOutEase)
            .After(sound.FadeInDelay)
            .Then(sound.AudioSource.Stop);
    }

    private static Tween Fade(SoundSource source, float volume, float seconds) =>
        Tween.Value(() => source.Volume, volume, seconds, value => source.Volume = value).TiedTo(source);
}
