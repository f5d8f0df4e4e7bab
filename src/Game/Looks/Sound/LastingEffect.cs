/*
 * Makes its sound source at the first audible volume and keeps it for later calls, which only set
 * the volume and start or stop it.
 */
namespace Korrin.World;

/// An effect that loops at the volume it is given, and stops at volume 0.
public sealed class LastingEffect(string name, SoundShelf shelf)
{
    private const string Group = "Effects";
    private const float Audible = 0.01f;

    private SoundSource? _source;

    public string Name => name;

    public void SetVolume(float volume)
    {
        if (_source is null)
        {
            // Nothing is stored when this returns, so the next call tries again, for example when
            // the shelf had no sound yet.
            if (volume <= Audible || !Device.HasSound || shelf.Effect(name, Clock.RealNow) is not { } sound)
                return;
            var air = new SceneObject(name);
            air.KeepAcrossScenes();
            _source = air.Add(
                new SoundSource
                {
                    Group = Group,
                    Sound = sound,
                    Loops = true,
                    Depth = 0,
                }
            );
        }
        _source.Volume = volume;
        // Exactly 0.01 counts as silent. Checking IsPlaying keeps repeated calls from starting the
        // loop anew.
        if (volume > Audible && !_source.IsPlaying)
            _source.Play();
        else if (volume <= Audible && _source.IsPlaying)
            _source.Stop();
    }
}
