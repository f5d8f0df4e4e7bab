namespace Korrin.Tests.Session;

public sealed class GraphicsChipTests : EngineTest
{
    [Theory]
    [InlineData("AMD Radeon RX 7900 XTX", null)]
    [InlineData("AMD Radeon RX 5700 XT", QualityLevel.High)]
    [InlineData("AMD Radeon RX 580 Series (radeonsi, polaris10)", QualityLevel.Medium)]
    [InlineData("AMD Radeon(TM) RX Vega 11 Graphics", QualityLevel.Medium)]
    [InlineData("AMD Radeon RX 6400", QualityLevel.Medium)]
    [InlineData("Intel(R) HD Graphics 5500", QualityLevel.Low)]
    public void Only_slow_chips_are_held_back(string name, QualityLevel? expected) =>
        Assert.Equal(expected, Assets.Load<GpuTierConfig>("Settings/GraphicsChips").Find(name));
}
