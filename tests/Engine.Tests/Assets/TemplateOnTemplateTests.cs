/*
 * Tests for templates that are themselves used inside another document. Gate is a complete object
 * with children and Yard places it twice, once nearly unchanged and once with changes; the tests
 * load both through a store of in-memory texts and compare what was merged. A second case checks
 * that a circle of templates ends in an AssetException.
 */
using static Engine.Tests.Assets.DocumentTests;

namespace Engine.Tests.Assets;

public sealed class TemplateOnTemplateTests
{
    private const string Gate = """
        {
          "tag": "Gate",
          "components": [{ "$type": "Door", "height": 4, "sign": "In", "sound": { "volume": 0.5, "name": "bang" } }],
          "children": [{ "name": "Lamp", "position": [0, 2, 0] }, { "name": "Step", "components": [{ "$type": "Plate", "door": "Gate", "way": "Lamp", "stepActions": ["Gate.Open"] }] }]
        }
        """;

    /// <summary>
    /// North changes only its place. South overrides parts of the door, scales the existing Lamp,
    /// adds Bell and gives the plate in Step a reward.
    /// </summary>
    private const string Yard = """
        {
          "children": [
            { "name": "North", "template": "Gate", "position": [0, 0, 9] },
            {
              "name": "South", "template": "Gate", "isActive": false,
              "components": [{ "$type": "Door", "sign": "Out", "sound": { "volume": 1 } }],
              "children": [{ "name": "Lamp", "scale": 3 }, { "name": "Bell" }, { "name": "Step", "components": [{ "$type": "Plate", "reward": "Bell" }] }]
            }
          ]
        }
        """;

    [Fact]
    public void An_object_on_a_template_lists_only_what_differs()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var store = Store(("Gate", Gate), ("Yard", Yard));
        var yard = store.Load<SceneObject>("Yard");
        var north = yard.Transform.FindChild("North")!;
        var south = yard.Transform.FindChild("South")!;

        Assert.Equal(("In", 4f, new DoorSound { Volume = 0.5f, Name = "bang" }), Data(north.Get<Door>()));
        // The merge goes down into nested values: "Out" and volume 1 come from Yard, height 4 and
        // "bang" from Gate.
        Assert.Equal(("Out", 4f, new DoorSound { Volume = 1, Name = "bang" }), Data(south.Get<Door>()));
        // Loading Gate after Yard shows that South's changes did not leak into the template.
        Assert.Equal(("In", 4f, new DoorSound { Volume = 0.5f, Name = "bang" }), Data(store.Load<SceneObject>("Gate").Get<Door>()));
        Assert.Equal((new Vector3(3), new Vector3(0, 2, 0)), (south.FindChild("Lamp")!.LocalScale, south.FindChild("Lamp")!.LocalPosition));
        // Lamp and Step are matched by name with the template's children, and Bell is new: 2 + 1 =
        // 3.
        Assert.Equal(3, south.ChildCount);
        Assert.Equal("Gate", south.SceneObject.Tag);

        var step = south.Get<Plate>(In.AllChildren);
        // The template's reference "Gate" means its own root, here the object now called South.
        Assert.Same(south.Get<Door>(), step.Door);
        Assert.Same(south.FindChild("Bell")!.SceneObject, step.Reward);
        step.StepActions.Run();
        // The action opened South's door and left North's at 0, so the copies do not share
        // targets.
        Assert.Equal((1, 0), (south.Get<Door>().Opened, north.Get<Door>().Opened));
    }

    [Fact]
    public void A_template_that_builds_on_itself_is_a_fault()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var store = Store(("a", """{ "children": [{ "template": "b" }] }"""), ("b", """{ "template": "a" }"""));
        Assert.Contains("'a' is built on this document itself", Assert.Throws<AssetException>(() => store.Load<SceneObject>("a")).Reason);
    }

    private static (string, float, DoorSound) Data(Door door) => (door.Sign, door.Height, door.Sound);
}
