using Engine.Audio;

namespace Korrin.Tests.World;

public sealed class MusicTests
{
    /// The first theme may still be fading in when the next one is requested: at the start of the game, and in each short fight.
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
            for (var i = 0; i < 20; i++)
                engine.Update();
        }
        for (var i = 0; i < 120; i++)
            engine.Update();
        var heard = Assert.Single(Scenes.FindAll<SoundSource>(), source => source.Sound is not null);
        Assert.Same(sounds[wanted[^1]], heard.Sound);
        Assert.Equal(0.8f, heard.Volume, 0.001f);
    }

    /// Sixteen seconds are seven and a half bars.
    [Fact]
    public void A_theme_leads_into_the_next_on_a_bar_line_and_goes_on_where_it_was()
    {
        const float bar = 102400f / 48000;
        using var engine = new EngineHost(new() { IsVirtual = true, Sound = new DeafDevice() });
        var music = new Jukebox("Music", 1, new Dictionary<string, float>(), _ => Task.FromResult(new Sound(1000, new short[60000])));
        var source = Scenes.FindAll<SoundSource>()[0];
        music.Play("Explore");
        Run(16);
        Assert.Equal("Explore", music.Playing);

        music.Play("Battle");
        Run(0.2f);
        Assert.Equal("Explore", music.Playing);
        var left = Until("Battle");
        Assert.Equal(8 * bar, left, 0.04f);
        Assert.InRange(source.Time, 0, 0.05f);

        // The theme does not change so soon, whatever is requested.
        music.Play("Explore");
        Run(5.5f);
        Assert.Equal("Battle", music.Playing);
        Until("Explore");
        Assert.Equal(8 * bar, source.Time, 0.05f);

        // But a fight's theme starts at the very next bar.
        music.Play("Battle", breaksIn: true);
        Run(bar + 0.05f);
        Assert.Equal("Battle", music.Playing);

        void Run(float seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
                Step();
        }

        float Until(string theme)
        {
            var time = 0f;
            for (var i = 0; i < 600 && music.Playing != theme; i++)
            {
                time = source.Time;
                Step();
            }
            Assert.Equal(theme, music.Playing);
            return time;
        }

        void Step()
        {
            engine.Update();
            music.Update(Clock.RealDelta);
        }
    }

    [Fact]
    public void The_hotter_the_more_of_the_band_plays_and_after_a_round_it_rests()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Sound = new DeafDevice() });
        var music = new Jukebox(
            "Music",
            1,
            new Dictionary<string, float> { ["Explore"] = 10 },
            _ => Task.FromResult(new Sound(1000, new short[6 * 12000], 6))
        )
        {
            Heat = 0,
        };
        var source = Scenes.FindAll<SoundSource>()[0];
        music.Play("Explore");
        Run(4);
        Assert.Equal([1, 0, 0], source.Layers!);
        music.Heat = 0.5f;
        Run(2);
        Assert.Equal([1, 1, 0], source.Layers!);
        music.Heat = 1;
        Run(2);
        Assert.Equal([1, 1, 1], source.Layers!);
        source.Time -= 0.2f; // the loudspeakers have paused
        Run(0.2f);
        Assert.True(source.IsPlaying);
        music.Heat = 0;
        Run(6);
        Assert.False(source.IsPlaying);
        Run(10);
        Assert.True(source.IsPlaying);

        void Run(float seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                engine.Update();
                music.Update(Clock.RealDelta);
            }
        }
    }

    private sealed class DeafDevice : ISoundDevice
    {
        public void Play(ReadOnlySpan<Voice> voices) { }
    }
}
