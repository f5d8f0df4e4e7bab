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
        var faults = string.Join("\n", Assets.FindFaults().Select(fault => fault.Message));
        Assert.True(faults.Length == 0, faults);
    }

    [Fact]
    public void Every_text_is_there_in_all_languages()
    {
        Assert.Equal(["en", "es", "fr", "id", "pt", "ru"], Texts.Languages.Order());
        Assert.Empty(Texts.FindGaps());
    }

    [Fact]
    public void Companions_have_words_for_what_they_say()
    {
        MadeAssets.AddTo(Assets);
        var dialogues = Assets
            .All<UnitPreset>()
            .Select(preset => preset.BehaviourConfig)
            .OfType<CompanionBehaviourConfig>()
            .SelectMany(mind => mind.CompanionDialogues.RandomDialogueSet)
            .ToList();
        Assert.NotEmpty(dialogues);
        Assert.DoesNotContain(
            dialogues.SelectMany(dialogue => dialogue.Lines).Select(line => line.Message.ToString()!),
            term => Texts.Find(term) is null
        );
    }

    internal static string ProjectFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Korrin.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside of the project.");
        return folder;
    }
}
