using Engine.Audio;
using Engine.Desktop.Sounds;

namespace Engine.Desktop.Tests;

public sealed class VoiceMixerTests
{
    private const int Rate = 1000;
    private static readonly Sound Second = new(Rate, Enumerable.Repeat((short)8000, Rate).ToArray());

    private readonly VoiceMixer _mixer = new(Rate);

    /// The sound server is gone for a while. Meanwhile the game plays steps, and a sound that goes on.
    [Fact]
    public void What_nobody_heard_is_not_played_later()
    {
        _mixer.Take([Voice(1, 0)]);
        Mix();
        for (var update = 0; update < 60; update++)
            _mixer.Take([Voice(1, update / 100f), Voice(2 + update, 0)]);
        Assert.Null(_mixer.TimeOf(1)); // the game's own time counts
        _mixer.Take([Voice(1, 0.6f)]);
        Assert.Equal(0.244f, Mix(), 0.001f);
        Assert.Equal(0.7f, _mixer.TimeOf(1)!.Value, 0.001f);
    }

    [Theory]
    [InlineData(1, false, 0)]
    [InlineData(1, true, 0.1f)]
    [InlineData(0.95f, true, 0.05f)]
    public void A_playing_sound_may_be_set_to_its_very_end(float place, bool loops, float after)
    {
        _mixer.Take([Voice(1, 0, loops)]);
        Mix();
        _mixer.Take([Voice(1, place, loops) with { IsPlaced = true }]);
        Assert.Equal(loops, Mix() > 0);
        if (loops)
            Assert.Equal(after, _mixer.TimeOf(1)!.Value, 0.001f);
    }

    private static Voice Voice(int id, float time, bool loops = false) => new(id, Second, time, 1, 1, 1, loops);

    /// Plays a tenth of a second and returns the highest level.
    private float Mix()
    {
        var samples = new float[Rate / 10 * 2];
        _mixer.Mix(samples);
        return samples.Max();
    }
}
