namespace Korrin.Tests.Configuration;

public sealed class FaultyConfigTests : IFileSource
{
    private readonly FolderFiles _authored = new(Path.Combine(AppContext.BaseDirectory, "assets"));
    private string _slip = "";

    IEnumerable<string> IFileSource.List(string folder) =>
        [.. _authored.List(folder), .. folder.StartsWith("Conf") ? ["Configuration/Slip.json"] : Array.Empty<string>()];

    Stream? IFileSource.Open(string path) =>
        path.EndsWith("Slip.json") ? new MemoryStream(System.Text.Encoding.UTF8.GetBytes(_slip)) : _authored.Open(path);

    [Theory]
    [InlineData(
        "{\n\"OfferSet\": [{ \"Id\": \"Gift\", \"ContentPackId\": \"Nothing\" }] }",
        "Configuration/Slip, line 2: there is no ContentPackId 'Nothing'."
    )]
    [InlineData("{ \"CashIconSet\": [{ \"MinAmont\": 4 }] }", "MinAmont")]
    [InlineData(
        "{ \"LootBoxConfig\": { \"LootBoxSceneRewardConfigSet\": [{ \"Rewards\": [{ \"Reward\": { \"$type\": \"System.IO.FileInfo\" } }] }] } }",
        "System.IO.FileInfo"
    )]
    [InlineData("{ \"GadgetSet\": [", "Configuration/Slip")]
    public void A_slip_is_named_with_its_place(string text, string told)
    {
        _slip = text;
        using var host = new EngineHost(new() { IsVirtual = true, Files = this });
        Assert.Contains(told, Assert.ThrowsAny<Exception>(GameConfigFiles.Load).Message);
    }
}
