namespace Engine.Tests;

public sealed class QualityTests
{
    /// On a weak machine the game lowers the quality level by level. No level may be higher than the first.
    [Fact]
    public void Without_a_card_every_level_is_the_lowest()
    {
        using var engine = new TestEngine(new() { Renderer = new Processor() });
        Assert.All(
            GraphicsQuality.Levels,
            level =>
            {
                Graphics.Quality = level with { Detail = level.Detail * 0.75f };
                Assert.InRange(Graphics.Quality.Detail, 0, GraphicsQuality.Lowest.Detail);
            }
        );
    }

    private sealed class Processor : IRenderDevice
    {
        public GraphicsFacts Facts { get; } = new("None", "None", 0) { IsSoftware = true };

        public void Draw(DrawFrame frame) { }
    }
}
