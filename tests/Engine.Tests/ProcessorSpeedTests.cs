using Engine.Platform;

namespace Engine.Tests;

public sealed class ProcessorSpeedTests
{
    [Theory]
    [InlineData("processor\t: 0\ncpu MHz\t\t: 800.000\n\nprocessor\t: 1\ncpu MHz\t\t: 3600.912", 3600)]
    [InlineData("processor\t: 0\nBogoMIPS\t: 108.00", -1)]
    [InlineData("cpu MHz\t\t: unknown", -1)]
    public void Fastest_core_counts_and_silence_is_unknown(string facts, int megahertz) =>
        Assert.Equal(megahertz, ProcessorSpeed.Find(facts.Split('\n')));
}
