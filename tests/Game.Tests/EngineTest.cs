using Korrin.ProvingGround;

namespace Korrin.Tests;

/// A test with the engine and all documents, but without the game. Any logged error fails it.
public abstract class EngineTest : IDisposable
{
    protected EngineTest() =>
        Host.Log.Written += line =>
        {
            if (line.Level == LogLevel.Error)
                Errors.Add($"{line.Message} {line.Error?.StackTrace}");
        };

    protected EngineHost Host { get; } = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    protected List<string> Errors { get; } = [];

    public void Dispose()
    {
        Host.Dispose();
        Assert.True(Errors.Count == 0, string.Join("\n", Errors));
    }
}
