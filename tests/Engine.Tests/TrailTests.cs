/*
 * Checks the stroke that a Trail draws behind a moving object. Swing moves a fist along Steps, one
 * step an update, and the tests then read the shapes that Stage.Fill makes of it. They look at its
 * form, its end, a leap of the object, and allocations.
 */
using Engine.Rendering;

namespace Engine.Tests;

public class TrailTests
{
    private const float Step = 0.3f; // metres in an update, as fast as a fist

    /// A fist that is thrown out and swung round: its path has corners of up to 90 degrees.
    private static readonly Vector3[] Steps =
    [
        Vector3.Right,
        Vector3.Right,
        Vector3.Up,
        Vector3.Up,
        -Vector3.Right,
        Vector3.Up,
        Vector3.Up,
    ];

    [Fact]
    public void A_path_with_corners_becomes_one_soft_stroke_that_ends_at_the_object()
    {
        using var engine = new TestEngine();
        var trail = Swing(engine, new() { Width = 0.16f });

        var corners = Graphics.Stage.Fill(0.5f).Flats.All;
        // Fill(0.5f) draws the moment halfway between the last two updates, so the object is seen
        // half a step back. The stroke begins there, with its newest end.
        var seen = trail.Transform.Position - Steps[^1] * (Step / 2);
        Assert.InRange(Vector3.Distance(seen, corners[0].Position), 0, 1e-4f);
        // The far end has narrowed to nothing.
        Assert.Equal(0, corners[^2].Aside.X);
        // Four corners make one piece. The second corner of a piece must be the first of the next,
        // or gaps would show; and no piece may turn more than 30 degrees, though the path turns by
        // 90.
        for (var i = 4; i < corners.Length; i += 4)
        {
            Assert.Equal(corners[i - 3].Position, corners[i].Position);
            Assert.InRange(Vector3.Angle(corners[i].Along, corners[i + 1].Along), 0, 30);
        }
    }

    /// <summary>
    /// 0.2 seconds are 12 updates, so after 13 the stroke is gone, even if the trail still emits,
    /// as the fist stands still. Ending the emission alone leaves the stroke to run out, while a
    /// strength of 0 removes it at once.
    /// </summary>
    [Theory]
    [InlineData(false, 1, 0, 1)]
    [InlineData(false, 1, 13, 0)]
    [InlineData(true, 0, 0, 0)]
    [InlineData(true, 1, 13, 0)]
    public void A_stroke_is_gone_when_its_time_is_over_or_its_strength(bool emits, float strength, int updates, int strokes)
    {
        using var engine = new TestEngine();
        var trail = Swing(engine, new() { Seconds = 0.2f });
        (trail.Emits, trail.Strength) = (emits, strength);
        engine.Update(updates);
        Assert.Equal(strokes, Graphics.Stage.Fill(1).Shapes.Count);
    }

    [Fact]
    public void An_object_that_is_set_elsewhere_draws_no_line_to_there()
    {
        using var engine = new TestEngine();
        var trail = Swing(engine, new());
        // 50 metres in one update, against 0.3 for a step. The earlier stroke vanishes as well.
        trail.Transform.Position += Vector3.Right * 50;
        engine.Update();
        Assert.Empty(Graphics.Stage.Fill(1).Shapes);
    }

    [Fact]
    public void A_stroke_is_drawn_without_garbage()
    {
        using var engine = new TestEngine();
        Swing(engine, new());
        // The first Fill may allocate its buffers; the second has to manage with them.
        Graphics.Stage.Fill(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Graphics.Stage.Fill(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static Trail Swing(TestEngine engine, Trail trail)
    {
        new SceneObject("Eye") { Transform = { Position = new(0, 0, -5) } }.Add(new SceneCamera());
        var fist = new SceneObject("Fist").Add(trail);
        // An update before the first step, so that the trail begins at the resting place.
        engine.Update();
        foreach (var step in Steps)
        {
            fist.Transform.Position += step * Step;
            engine.Update();
        }
        return fist;
    }
}
