namespace Korrin.Tests.Infrastructure;

public class TimeScaleTests
{
    [Fact]
    public void Slow_motion_comes_back_after_a_pause_and_the_usual_pace_after_both()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        using var times = new TimeScaleService(new DefaultTimeScaleProvider());
        times.SetTimeScale(0, 0.2f);
        engine.Update();
        engine.Update();
        Assert.Equal(0.2f, Clock.Scale, 3);

        times.RequestPause(typeof(string));
        times.RequestPause(typeof(int));
        Assert.Equal(0, Clock.Scale);
        times.ReleasePauseRequest(typeof(string));
        Assert.Equal(0, Clock.Scale);
        times.ReleasePauseRequest(typeof(int));
        Assert.Equal(0.2f, Clock.Scale, 3);
        times.ResetTimeScale();
        Assert.Equal(1, Clock.Scale);
    }
}
