/*
 * Checks how many updates FramePace asks for after a picture of given length, and which picture
 * rate GameScreen.InStep picks for a screen.
 */
using Engine.Loop;

namespace Engine.Tests;

public sealed class FramePaceTests
{
    private const double Step = 1 / 60.0;

    [Theory]
    [InlineData(0.1, 0)]
    [InlineData(0.03, 0.02)] // a picture after few updates is quick, and the next one is slow again
    [InlineData(0.02, 0.03)]
    public void A_machine_that_is_slow_throughout_catches_up_as_far_as_it_can(double draw, double update)
    {
        using var engine = new TestEngine();
        var pace = new FramePace(engine.Host.Clock);
        var due = 1;
        // The answer feeds the next picture's length, as more updates make it slower; after
        // settling it must stay at 5.
        for (var i = 0; i < 30; i++)
            due = pace.DueAfter(draw + due * update);
        for (var i = 0; i < 30; i++)
            Assert.Equal(5, due = pace.DueAfter(draw + due * update));
    }

    /// <summary>
    /// The result is the screen's rate divided by a whole number: 144 / 2 = 72, 165 / 3 = 55, 144 /
    /// 5 = 28.8.
    /// </summary>
    [Theory]
    [InlineData(60, 60, 60)]
    [InlineData(60, 59, 59)] // how a screen with 59.94 is named
    [InlineData(60, 75, 75)]
    [InlineData(60, 90, 90)]
    [InlineData(60, 144, 72)]
    [InlineData(60, 165, 55)]
    [InlineData(30, 144, 28.8f)]
    [InlineData(60, 30, 30)]
    public void Pictures_keep_step_with_the_screen(int wanted, int screen, float expected) =>
        Assert.Equal(expected, GameScreen.InStep(wanted, screen), 3);

    [Fact]
    public void Nobody_catches_up_on_a_hitch()
    {
        using var engine = new TestEngine();
        var pace = new FramePace(engine.Host.Clock);
        for (var i = 0; i < 30; i++)
            pace.DueAfter(Step * 1.01);
        // 0.2 s are twelve steps, yet one update is due and the rest is dropped.
        Assert.Equal(1, pace.DueAfter(0.2));
        Assert.Equal(0, pace.Share);
        Assert.Equal(3, pace.DueAfter(Step * 3.01)); // what is felt less is made up for
    }
}
