using R3;

namespace Korrin.Tests.World;

public sealed class HoursOfTheDayTests : EngineTest
{
    [Theory]
    [InlineData(6, 18, 5.99, false, 1)]
    [InlineData(6, 18, 6, true, 0)]
    [InlineData(6, 18, 18, false, 0)]
    [InlineData(20, 4, 0, true, 0.5)]
    [InlineData(20, 4, 12, false, 0.5)]
    [InlineData(7, 7, 3, true, 1)]
    [InlineData(6, 18, 23.9999999, false, 0.5)]
    public void Day_lasts_from_sunrise_to_sunset(float sunrise, float sunset, double hour, bool isDay, float progress)
    {
        var hours = new ContinuousTimeModeSystem { SunriseHour = sunrise, SunsetHour = sunset };
        ((ReactiveProperty<DateTime>)hours.CurrentTime).Value = new DateTime(2000, 1, 1).AddHours(hour);
        Assert.Equal(isDay, hours.IsDayTime);
        Assert.Equal(progress, hours.CurrentDayTimeProgress, 0.01f);
    }

    [Fact]
    public void The_light_comes_with_the_sunrise_of_its_place()
    {
        var lights = new List<float>();
        foreach (var sunrise in (float[])[6, 9])
        {
            new ContinuousTimeModeSystem { SunriseHour = sunrise }.SetTimeMode(TimeMode.Day);
            lights.Add(Graphics.Air.Mood.SunHeight);
        }
        Assert.Equal(lights[0], lights[1], 0.01f);
    }
}
