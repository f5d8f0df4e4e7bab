/*
 * Starts an engine with a layer table held in memory and checks which layers meet, in whichever
 * order they are named.
 */
namespace Engine.Tests;

public class LayerTableTests
{
    [Fact]
    public void The_table_of_layers_says_who_meets()
    {
        const string table = """{ "layers": [ "Default", "Ground", "Ghost" ], "meets": { "Ground": [ "Default" ] } }""";
        using (new TestEngine(new() { Files = new Assets.TextFiles(("Layers", table)) }))
        {
            var ground = Layer.Named("Ground");
            var ghost = Layer.Named("Ghost");
            Assert.True(Current.Physics.CanMeet(default, ground));
            Assert.False(Current.Physics.CanMeet(ground, ground));
            Assert.False(Current.Physics.CanMeet(ghost, default));
        }

        // Replaces only the name under "meets", since the text in "layers" goes on with a comma.
        // Starting the engine must fail and name the wrong word.
        var faulty = new Assets.TextFiles(("Layers", table.Replace("[ \"Default\" ] }", "[ \"Defualt\" ] }")));
        Assert.Contains("Defualt", Assert.Throws<AssetException>(() => new TestEngine(new() { Files = faulty })).Message);
    }
}
