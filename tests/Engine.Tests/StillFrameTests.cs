/*
 * Checks that a picture handed over for drawing is independent of the running game.
 * Graphics.Stage.Fill gathers a DrawFrame from the scene, and StillFrame.Take keeps its content
 * while meshes, materials and lights change. Tell puts a frame into words, so that two moments can
 * be compared. The later tests look at the time given to shaders and at how a Mesh reuses the
 * storage of its corners.
 */
using Engine.Rendering;

namespace Engine.Tests;

public class StillFrameTests
{
    [Fact]
    public void A_picture_that_is_handed_over_stays_whatever_the_game_changes()
    {
        using var engine = new TestEngine();
        var mesh = new Mesh();
        mesh.SetVertices([new(default), new(Vector3.UnitY), new(Vector3.UnitX)]);
        mesh.SetTriangles([0, 1, 2]);
        var material = new Material { Shader = "solid" };
        material.Values.Set("Color", Color.White);
        var body = new SceneObject("Body");
        var renderer = body.Add(new MeshRenderer { Mesh = mesh, Materials = [material] });
        renderer.Overrides.Set("Glow", 1f);
        var highlight = body.Add(new Highlight { Outline = 0.5f });
        var lamp = new SceneObject("Lamp").Add(new Light { Range = 5 });
        new SceneObject("Eye") { Transform = { Position = new(0, 0, -5) } }.Add(new SceneCamera());
        Graphics.Air.HazeEnd = 400;
        Graphics.Air.Vessel = new() { Speed = 9 };
        engine.Update();

        var still = new StillFrame();
        still.Take(Graphics.Stage.Fill(1));
        // A string, because a second reference to the frame would change along with it.
        var before = Tell(still.Frame);
        mesh.SetVertices([new(Vector3.One), new(Vector3.One)]);
        mesh.SetTriangles([1, 1, 1, 0, 0, 0]);
        material.Values.Set("Color", Color.Black);
        material.IsTransparent = true;
        renderer.Overrides.Set("Glow", 0f);
        highlight.Outline = 0;
        lamp.Range = 1;
        Graphics.Air.HazeEnd = 10;
        // The update and the new Fill give the stage the chance to write over whatever the still
        // frame might share with it.
        engine.Update();
        var next = Graphics.Stage.Fill(1);

        Assert.Equal(before, Tell(still.Frame));
        // Taking again into the same StillFrame must replace everything, though the mesh now has
        // fewer corners and more triangles.
        still.Take(next);
        Assert.Equal(Tell(next), Tell(still.Frame));
        Assert.NotEqual(before, Tell(still.Frame));
    }

    [Fact]
    public void The_time_of_shaders_begins_anew_only_while_no_world_is_seen()
    {
        using var engine = new TestEngine();
        // Each update of 1/60 second counts as a whole second, so 7200 updates make two hours.
        Clock.Scale = 60;
        engine.Update(2 * 60 * 60); // two hours
        Assert.True(Graphics.Stage.Fill(1).Time > 7000);
        Graphics.ShowsWorld = false;
        Assert.Equal(0, Graphics.Stage.Fill(1).Time);
    }

    [Fact]
    public void Corners_that_a_device_has_copied_are_written_over_without_garbage()
    {
        var mesh = new Mesh();
        Span<Vertex> corners = [new(default), new(Vector3.UnitY), new(Vector3.UnitX)];
        mesh.SetVertices(corners);
        // Keep releases the shape's storage: the next SetVertices may write into it instead of
        // allocating.
        mesh.Shape.Keep();

        // Counts this thread alone, so work elsewhere doesn't disturb it. The corners are made
        // before the count begins.
        var before = GC.GetAllocatedBytesForCurrentThread();
        mesh.SetVertices(corners);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Corners_take_turns_in_two_places_while_the_last_picture_is_drawn()
    {
        var mesh = new Mesh();
        Span<Vertex> corners = [new(Vector3.UnitX)];
        mesh.SetVertices(corners);
        var first = mesh.Shape;
        mesh.SetVertices([new(Vector3.UnitY)]);
        var second = mesh.Shape;
        // Just the first shape is released. The second is current and still has to be drawn, so
        // the new corners must go into the first one's place.
        first.Keep();

        var before = GC.GetAllocatedBytesForCurrentThread();
        mesh.SetVertices(corners);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(Vector3.UnitY, second.Vertices[0].Position);
        // Now neither place is released. The mesh has to find new room rather than write over the
        // second.
        mesh.SetVertices([new(Vector3.UnitZ)]);
        Assert.Equal(Vector3.UnitY, second.Vertices[0].Position);
    }

    /// <summary>
    /// Names each value that the first test changes; a field left out here would go unchecked.
    /// Expects a single item and a single light.
    /// </summary>
    private static string Tell(DrawFrame frame)
    {
        var item = Assert.Single(frame.Items);
        var light = Assert.Single(frame.Lights).Light;
        return string.Join(
            '\n',
            string.Join(' ', item.Shape.Vertices.ToArray().Select(corner => corner.Position)),
            string.Join(' ', item.Shape.Triangles(0).ToArray()),
            item.Shape.Bounds,
            item.Material.Shader,
            item.Material.IsTransparent,
            item.Material.Values.GetColor("Color"),
            item.Overrides?.GetFloat("Glow"),
            item.Highlight?.Outline,
            light.Range,
            frame.Air.HazeEnd,
            frame.Sailed
        );
    }
}
