using System.Reflection;

namespace Korrin.Tests;

public sealed class DocumentTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Path.Combine(ProjectFolder(), "assets")) });

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Every_document_can_be_used()
    {
        Assembly.Load("Metagame");
        Assembly.Load("Game");
        MadeAssets.AddTo(Assets);
        Assert.Equal("", string.Join("\n", Assets.FindFaults().Select(fault => fault.Message)));
    }

    [Fact]
    public void Every_text_is_there_in_all_languages()
    {
        Assert.Equal(["en", "es", "fr", "id", "pt", "ru"], Texts.Languages.Order());
        Assert.Empty(Texts.FindGaps());
    }

    internal static string ProjectFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Korrin.slnx"))) folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside of the project.");
        return folder;
    }
}
