using Engine.Tests.Assets;

namespace Engine.Tests;

public class SceneLoadTests
{
    private static EngineHost Engine() =>
        new(
            new()
            {
                IsVirtual = true,
                Files = new TextFiles(
                    (
                        "Scenes/Street",
                        """{ "name": "Street", "children": [ { "name": "Lamp", "position": [1, 2, 3] }, { "name": "Bench", "isActive": false } ] }"""
                    ),
                    ("Scenes/Park", """{ "name": "Park", "children": [ { "name": "Tree" } ] }"""),
                    ("Scenes/Broken", """{ "name": "Broken", "children": [ { "nmae": "Tree" } ] }""")
                ),
            }
        );

    [Fact]
    public void Loading_replaces_or_adds_and_what_is_kept_stays()
    {
        using var engine = Engine();
        var kept = new SceneObject("Kept");
        kept.KeepAcrossScenes();
        var street = engine.UpdateUntil(engine.Scenes.Load("Street"));
        Assert.Equal(["Lamp", "Bench"], street.Roots.Select(root => root.Name));
        Assert.Equal(new(1, 2, 3), street.Roots[0].Transform.Position);

        engine.UpdateUntil(engine.Scenes.Load("Park", add: true));
        Assert.Equal(street, engine.Scenes.Active);
        Assert.Equal(2, engine.Scenes.Loaded.Count);
        engine.UpdateUntil(engine.Scenes.Load("Park"));
        Assert.False(street.IsLoaded);
        Assert.Null(engine.Scenes.FindNamed("Lamp"));
        Assert.Equal("Park", engine.Scenes.Active.Name);
        Assert.True(kept.IsActiveInScene);

        engine.UpdateUntil(engine.Scenes.Unload("Park"));
        Assert.Empty(engine.Scenes.Loaded);
        Assert.True(new SceneObject("New").IsActiveInScene);
    }

    [Fact]
    public void A_search_finds_what_was_added_moved_or_copied_deep_below()
    {
        using var engine = Engine();
        var yard = new SceneObject("Yard", new SceneObject("House").Transform);
        var shed = new SceneObject("Shed", new SceneObject("Farm").Transform);
        var cellar = new SceneObject("Cellar", new SceneObject("Inn").Transform);
        var lamp = new SceneObject("Lamp", yard.Transform).Add(new Light());
        Assert.Equal([lamp], engine.Scenes.FindAll<Light>());

        var copy = yard.Copy(parent: cellar.Transform).Get<Light>(In.Children);
        yard.Transform.AttachTo(shed.Transform, Place.Origin);
        Assert.Equal([lamp, copy], engine.Scenes.FindAll<Light>());
        Assert.Equal([lamp, copy], engine.Scenes.FindAll<SceneComponent>().OfType<Light>());
    }

    [Fact]
    public void A_faulty_scene_leaves_the_old_one_in_place()
    {
        using var engine = Engine();
        engine.UpdateUntil(engine.Scenes.Load("Street"));
        Assert.Throws<AssetException>(() => engine.UpdateUntil(engine.Scenes.Load("Broken")));
        Assert.Equal("Street", engine.Scenes.Active.Name);
        Assert.NotNull(engine.Scenes.FindNamed("Lamp"));
    }
}
