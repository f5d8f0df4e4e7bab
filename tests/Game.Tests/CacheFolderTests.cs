using Art.Kept;
using Korrin.Visuals;

public sealed class CacheFolderTests
{
    [Fact]
    public void What_is_made_with_the_program_is_found_while_playing_until_a_later_program_does_without()
    {
        var folder = new CacheFolder("trial");
        CacheFolder.BeginProgram();
        folder.Keep("old", [1]);
        folder.Keep("lasting", [2], head: [1]);
        CacheFolder.EndProgram();
        Assert.Equal([1, 2], File.ReadAllBytes(folder.Find("lasting")!));
        Assert.NotNull(folder.Find("old"));

        CacheFolder.BeginProgram();
        Assert.NotNull(folder.Find("lasting"));
        CacheFolder.EndProgram();
        Assert.NotNull(folder.Find("lasting"));
        Assert.Null(folder.Find("old"));
    }
}
