using Korrin.Camera;

namespace Korrin.Tests.Infrastructure;

public sealed class TimeScaleTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true });
    private readonly TimeScaleService _times = new(new DefaultTimeScaleProvider());

    public void Dispose()
    {
        _times.Dispose();
        _engine.Dispose();
    }

    [Fact]
    public void Slow_motion_comes_back_after_a_pause_and_the_usual_pace_after_both()
    {
        _times.SetTimeScale(0, 0.2f);
        Play(2);
        Assert.Equal(0.2f, Clock.Scale, 3);

        _times.RequestPause(typeof(string));
        _times.RequestPause(typeof(int));
        Assert.Equal(0, Clock.Scale);
        _times.ReleasePauseRequest(typeof(string));
        Assert.Equal(0, Clock.Scale);
        _times.ReleasePauseRequest(typeof(int));
        Assert.Equal(0.2f, Clock.Scale, 3);
        _times.ResetTimeScale();
        Assert.Equal(1, Clock.Scale);
    }

    [Theory]
    [InlineData("a slow motion begins", 0.2f)]
    [InlineData("a slow motion begins and ends", 1)]
    [InlineData("the one from before ends", 1)]
    [InlineData("the one from before ends gradually", 1)]
    [InlineData("a blow lands", 1)]
    [InlineData("a window that was not open closes", 1)]
    public void A_pause_is_lifted_by_nobody_else(string meanwhile, float after)
    {
        if (meanwhile.StartsWith("the one from before"))
            _times.SetTimeScale(0, 0.15f);
        Play(2);
        _times.RequestPause(typeof(string));
        switch (meanwhile)
        {
            case "a slow motion begins":
                _times.SetTimeScale(0, after);
                break;
            case "a slow motion begins and ends":
                _times.SetTimeScale(0.1f, 0.2f);
                Play(2);
                _times.ResetTimeScale(0.1f);
                break;
            case "the one from before ends":
                _times.ResetTimeScale();
                break;
            case "the one from before ends gradually":
                _times.ResetTimeScale(0.1f);
                break;
            case "a blow lands":
                _times.Moment = 0.05f;
                break;
            default:
                _times.ReleasePauseRequest(typeof(int));
                break;
        }
        for (var frame = 0; frame < 10; frame++, Play(1))
            Assert.Equal(0, Clock.Scale);

        _times.ReleasePauseRequest(typeof(string));
        Assert.Equal(after, Clock.Scale, 3);
    }

    /// A great blow lands while the slow motion of a lesson is ending.
    [Fact]
    public void The_moment_of_a_blow_ends_with_a_gradual_change()
    {
        var blow = new SceneObject("Camera").Add(new CamSlowMotionDelay());
        blow.Construct(_times);
        _times.SetTimeScale(0, 0.5f);
        Play(2);
        _times.ResetTimeScale(0.2f);
        blow.StartSlowMotionDelay(0.5f);
        Play(60);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Unslowed_time_ignores_slow_motion_but_no_pause()
    {
        _times.SetTimeScale(0, 0.1f);
        var isOver = false;
        Routines.Start(CoroutineExtention.WaitForRealTimeAndStart(0.5f, () => isOver = true));
        Play(20);
        _times.RequestPause(typeof(string));
        Play(60);
        Assert.False(isOver);
        _times.ReleasePauseRequest(typeof(string));
        Play(11);
        Assert.True(isOver);
    }

    private void Play(int updates)
    {
        for (var i = 0; i < updates; i++)
            _engine.Update();
    }
}
