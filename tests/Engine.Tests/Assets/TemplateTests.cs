/*
 * Tests how a document for a tree of objects is loaded: references and actions written as names or
 * paths become the real doors, transforms and objects of that tree. One test loads a sound yard,
 * checks the links and runs its actions; the other damages the same text in one spot at a time and
 * checks the place and reason of the fault.
 */
using static Engine.Tests.Assets.DocumentTests;

namespace Engine.Tests.Assets;

public class TemplateTests
{
    /// <summary>
    /// Left and Right both have a Lamp, so that name alone is ambiguous and the plate has to write
    /// "Left/Lamp". The plate comes first and so refers to objects that follow it in the text.
    /// </summary>
    private const string Yard = """
        {
          "children": [
            { "name": "Plate", "position": [1, 0, 0], "components": [{
              "$type": "Plate", "door": "Gate", "way": "Left/Lamp", "others": ["Gate", "Back"], "reward": "Left",
              "stepActions": ["Gate.Open", "Left.IsActive = false", "Back.Paint(Way out, 2)", "Back.Door.Sign = Exit"]
            }] },
            { "name": "Gate", "layer": "Environment", "tag": "Floor", "angles": [0, 90, 0], "components": [{ "$type": "Door", "height": 5 }] },
            { "name": "Back", "components": [{ "$type": "Door" }] },
            { "name": "Left", "children": [{ "name": "Lamp" }] },
            { "name": "Right", "scale": 2, "isActive": false, "children": [{ "name": "Lamp" }] }
          ]
        }
        """;

    [Fact]
    public void Names_of_children_stand_for_their_parts()
    {
        var yard = Store(("yard", Yard)).Load<SceneObject>("yard");
        var plate = yard.Get<Plate>(In.AllChildren);
        var gate = yard.Transform.FindChild("Gate")!;
        var left = yard.Transform.FindChild("Left")!;

        Assert.Equal("yard", yard.Name);
        Assert.Same(gate.Get<Door>(), plate.Door);
        Assert.Equal(5, plate.Door.Height);
        Assert.Equal(["Gate", "Back"], plate.Others.Select(door => door.SceneObject.Name));
        Assert.Same(left.FindChild("Lamp"), plate.Way);
        Assert.Same(left.SceneObject, plate.Reward);
        Assert.Equal(("Environment", "Floor"), (gate.SceneObject.Layer.Name, gate.SceneObject.Tag));
        Assert.Equal(90, gate.LocalAngles.Y, 3);
        Assert.False(yard.Transform.FindChild("Right")!.SceneObject.IsActive);

        // The actions run in the order they are listed: Paint sets the sign to "Way out" and the
        // height to 2, then the last action replaces the sign with "Exit" and leaves the height.
        plate.StepActions.Run();
        var back = plate.Others[1];
        Assert.Equal((1, false, 2f, "Exit"), (plate.Door.Opened, left.SceneObject.IsActive, back.Height, back.Sign));
    }

    /// <summary>
    /// Each row gives the text to replace, its replacement, and parts of the expected place and
    /// reason. Indices count from 0, so children[1] is Gate and children[2] is Back.
    /// </summary>
    [Theory]
    [InlineData("\"door\": \"Gate\"", "\"door\": \"Gatt\"", "components[0].door", "There is no Door 'Gatt'")]
    [InlineData("\"Left/Lamp\"", "\"Lamp\"", "components[0].way", "may be yard/Left/Lamp or yard/Right/Lamp")]
    [InlineData("Gate.Open", "Gate.Opne", "stepActions[0]", "yard/Gate has no 'Opne'")]
    [InlineData("Gate.Open", "Gatt.Open", "stepActions[0]", "There is no 'Gatt'")]
    [InlineData("\"tag\"", "\"tagg\"", "children[1].tagg", "An object has no 'tagg'")]
    [InlineData("\"name\": \"Back\"", "\"name\": null", "children[2].name", "null is not allowed")]
    [InlineData("\"$type\": \"Door\", \"height\"", "\"height\"", "children[1].components[0]", "'$type' is missing")]
    public void A_fault_in_a_tree_names_its_place(string right, string wrong, string place, string reason)
    {
        // Replace leaves the text as it is when `right` does not occur in it; the yard would then
        // load and Throws would fail. Whoever edits Yard has to keep these snippets in step.
        var fault = Assert.Throws<AssetException>(() => Store(("yard", Yard.Replace(right, wrong))).Load<SceneObject>("yard"));
        Assert.Contains(place, fault.Place);
        Assert.Contains(reason, fault.Reason);
    }
}
