/*
 * Checks what the engine hands to the loudspeakers, without any. Ears stands in as the sound
 * device and keeps the voices of the last Play, while one listener at the origin hears one source.
 * A test sets the source or the mixer, lets the virtual clock run with Heard or Run, and reads the
 * voices. An inaudible source yields no voice, yet may go on playing.
 */
using Engine.Tests.Assets;

namespace Engine.Tests;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// 1000 samples at 1000 a second: one second of sound, on which the times below rest.
    /// </summary>
    private static readonly Sound Second = new(1000, new short[1000]);

    private readonly Ears _ears = new();
    private readonly EngineHost _engine;
    private readonly SoundSource _source;

    public SoundTests()
    {
        _engine = new(
            new()
            {
                IsVirtual = true,
                Sound = _ears,
                Files = new TextFiles(
                    (
                        "Mixer",
                        """
                        {
                          "groups": { "All": { "volume": -6 }, "Music": { "in": "All" }, "Steps": {} },
                          "snapshots": { "Quiet": { "Music": -80 } }
                        }
                        """
                    )
                ),
            }
        );
        new SceneObject("Listener").Add(new SoundListener());
        _source = new SceneObject("Source").Add(
            new SoundSource
            {
                Sound = Second,
                Depth = 1,
                Distance = new(2, 20),
                Doppler = 0,
            }
        );
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Distance_and_side_are_heard()
    {
        // Full volume up to 2 metres and nothing beyond 20. At 21 the voice is left out, but the
        // source keeps its time.
        _source.Play();
        _source.Transform.Position = new(2, 0, 0);
        Assert.True(Heard().Right > 2 * Heard().Left);
        Assert.Equal(1, Heard().Right, 3);

        _source.Transform.Position = new(0, 0, 8);
        var near = Heard();
        Assert.Equal(near.Left, near.Right, 3);
        _source.Transform.Position = new(0, 0, 16);
        Assert.InRange(Heard().Left, 0.01f, near.Left / 2);
        _source.Transform.Position = new(0, 0, 21);
        _engine.Update();
        Assert.Empty(_ears.Voices);
        Assert.True(_source.IsPlaying);
    }

    [Fact]
    public void A_sound_ends_and_a_loop_goes_on()
    {
        _source.Play(after: 0.5f);
        _engine.Update();
        Assert.Empty(_ears.Voices);
        Assert.True(_source.IsPlaying);
        // About 1.2 seconds, less the delay of 0.5, leave the sound near 0.7. The next 0.4 pass
        // its end at 1.5.
        Run(1.2f);
        Assert.InRange(_source.Time, 0.6f, 0.8f);
        Run(0.4f);
        Assert.False(_source.IsPlaying);

        _source.Loops = true;
        _source.Pitch = 2;
        _source.Play();
        // 5.1 seconds at double pitch are 10.2 seconds of sound, so the loop stands near 0.2.
        Run(5.1f);
        Assert.InRange(_source.Time, 0.1f, 0.3f);
        _source.Pitch = 0;
        var time = _source.Time;
        Run(1);
        Assert.Equal(time, _source.Time);
        _source.IsOn = false;
        _engine.Update();
        Assert.Empty(_ears.Voices);
    }

    [Fact]
    public void Groups_volumes_and_snapshots_multiply()
    {
        _source.Group = "Music";
        _source.Loops = true;
        _source.Play();
        // Music is at 0 dB within All at -6, and 10^(-6/20) is 0.501. Another -6 on Music makes
        // -12 dB, or 0.251.
        Assert.Equal(0.501f, Heard().Left, 3);
        Current.Mixer["Music"] = -6;
        Assert.Equal(0.251f, Heard().Left, 3);
        // Snapshots blend as loudness and not as decibels: a quarter of 1 plus three quarters of
        // nearly 0 is a quarter. A blend of decibels would give -60.
        Current.Mixer.Blend(new("Default", 0.25f), new("Quiet", 0.75f));
        Assert.Equal(0.251f / 4, Heard().Left, 3);
        // A group that the mixer lacks swallows the value and reads 0.
        Current.Mixer["Nothing"] = -80;
        Assert.Equal((0, -6), (Current.Mixer["Nothing"], Current.Mixer["Music"]));
        Current.Mixer["All"] = -80;
        _engine.Update();
        Assert.Empty(_ears.Voices);
    }

    [Fact]
    public void What_comes_nearer_sounds_higher()
    {
        _source.Doppler = 1;
        _source.Distance = new(100, 200);
        _source.Play();
        _source.Transform.Position = new(0, 0, 40);
        _engine.Update();
        // Half a metre in one update of 1/60 second is 30 metres a second, against 343 for sound.
        _source.Transform.Position = new(0, 0, 39.5f);
        Assert.Equal(343f / (343 - 30), Heard().Pitch, 2);
        // 38.5 metres in one update is a leap and not a speed, so the pitch stays at 1.
        _source.Transform.Position = new(0, 0, 1);
        Assert.Equal(1, Heard().Pitch, 3);
    }

    /// After a late picture the loudspeakers are ahead of the game. What plays goes on there; only a place that the game sets moves it.
    [Fact]
    public void The_game_takes_over_the_time_of_a_device_that_played_on()
    {
        _source.Loops = true;
        _source.Play();
        Heard();
        // From here the device reports its own time, and the source follows it instead of the
        // clock. IsPlaced is true just when the game has set a time that the device must jump to.
        _ears.Time = 0.3f;
        Assert.Equal((0.3f, false), (Heard().Time, Heard().IsPlaced));
        _source.Time = 0.7f;
        var moved = Heard();
        Assert.Equal((0.7f, true), (moved.Time, moved.IsPlaced));
        _ears.Time = 0.7f;
        Assert.False(Heard().IsPlaced);
    }

    /// <summary>
    /// Each call runs an update first, so two calls in one line read two successive frames. Fails
    /// unless exactly one voice is heard.
    /// </summary>
    private Voice Heard()
    {
        _engine.Update();
        return Assert.Single(_ears.Voices);
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            _engine.Update();
    }

    private sealed class Ears : ISoundDevice
    {
        public Voice[] Voices { get; private set; } = [];
        /// <summary>
        /// Null means that the device reports no time.
        /// </summary>
        public float? Time { get; set; }

        public float? TimeOf(int id) => Time;

        /// <summary>
        /// A span can't be kept in a field, hence the copy.
        /// </summary>
        public void Play(ReadOnlySpan<Voice> voices) => Voices = voices.ToArray();
    }
}
