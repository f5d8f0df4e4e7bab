namespace Korrin.World;

/// Plays one long sound; when another is chosen, it fades in while the old one fades out. Runs in real time.
public sealed class Crossfader
{
    /// The name for no sound at all.
    private const string Silence = "Silence";

    private readonly Func<string, Task<Sound>> _find;
    private readonly float _volume;
    private readonly float _seconds;
    private SoundSource _active;
    private SoundSource _inactive;
    private string _wanted = "";

    public Crossfader(string group, float volume, float seconds, Func<string, Task<Sound>> find)
    {
        _find = find;
        _volume = volume;
        _seconds = seconds;
        var player = new SceneObject(group);
        player.KeepAcrossScenes();
        _active = player.Add(
            new SoundSource
            {
                Group = group,
                Loops = true,
                Volume = 0,
            }
        );
        _inactive = player.Add(
            new SoundSource
            {
                Group = group,
                Loops = true,
                Volume = 0,
            }
        );
    }

    /// The old sound goes on while the new one is being made.
    public void Play(string name)
    {
        if (name == _wanted)
            return;
        _wanted = name;
        if (Device.HasSound)
            Change(name).Forget();
    }

    private async Task Change(string name)
    {
        if (name == Silence)
        {
            var ending = _active;
            Fade(ending, 0).Then(() => ending.Sound = null);
            return;
        }
        var sound = await _find(name);
        await Wait.Frame;
        if (_wanted != name)
            return;
        (_active, _inactive) = (_inactive, _active);
        _active.Sound = sound;
        _active.Play();
        Fade(_active, _volume);
        var last = _inactive;
        Fade(last, 0).Then(() => last.Sound = null); // releases the sound: long ones need much memory
    }

    /// Replaces the source's last fade, which may have been fading it out.
    private Tween Fade(SoundSource source, float volume)
    {
        Tween.StopAll(source);
        return Tween.Value(() => source.Volume, volume, _seconds, value => source.Volume = value).TiedTo(source).InRealTime();
    }
}
