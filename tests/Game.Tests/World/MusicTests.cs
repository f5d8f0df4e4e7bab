using Engine.Audio;

namespace Korrin.Tests.World;

public sealed class MusicTests
{
    /// The first theme is still coming up when the next one is wanted: at the start of the game, and in each short fight.
    [Theory]
    [InlineData("Title", "Explore")]
    [InlineData("Explore", "Combat", "Explore")]
    [InlineData("Explore", "Silence", "Explore")]
    public void What_was_wanted_last_is_heard_however_quickly_it_changed(params string[] wanted)
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Sound = new DeafDevice() });
        var sounds = wanted.Distinct().ToDictionary(name => name, _ => new Sound(1000, new short[100000]));
        var music = new Crossfader("Music", 0.8f, 1, name => Task.FromResult(sounds[name]));
        foreach (var name in wanted)
        {
            music.Play(name);
            for (var i = 0; i < 20; i++) engine.Update();
        }
        for (var i = 0; i < 120; i++) engine.Update();
        var heard = Assert.Single(Scenes.FindAll<SoundSource>(), source => source.Sound is not null);
        Assert.Same(sounds[wanted[^1]], heard.Sound);
        Assert.Equal(0.8f, heard.Volume, 0.001f);
    }

    private sealed class DeafDevice : ISoundDevice
    {
        public void Play(ReadOnlySpan<Voice> voices) { }
    }
}
