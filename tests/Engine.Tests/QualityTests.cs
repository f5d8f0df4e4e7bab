namespace Engine.Tests;

public sealed class QualityTests
{
    /// A weak machine is taken down level by level: none of them may ask for more than the first.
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
