namespace Engine.Tests;

public sealed class SeenBodiesTests
{
    /// Three boxes stand before the hero; he uses the second, and the third is somebody whom he could talk to.
    [Fact]
    public void Only_a_thing_that_the_hero_uses_stays_before_him()
    {
        var frame = new DrawFrame();
        foreach (var (isUsed, bones) in new[] { (false, 0), (true, 0), (true, 2) })
            frame.Items.Add(
                new(Solids.Cube, 0, new() { Shader = "figure" }, Matrix4x4.Identity)
                {
                    Bounds = new(new(-0.5f, 0, -0.5f), new(0.5f, 1, 0.5f)),
                    IsUsed = isUsed,
                    BoneCount = bones,
                }
            );
        var bodies = new SeenBodies();
        bodies.Begin([.. frame.Items], frame);
        for (var i = 0; i < 3; i++)
            bodies.Add(i, isFigure: true, isHero: false);
        bodies.Join();
        var way = new SightLine(new(0, 1.5f, 3), new(0, 1, -2, 1));
        Assert.True(way.IsBlockedBy(bodies[1]));
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(i => bodies.Keep(i, way)));
        Assert.Equal([true, false, true], Enumerable.Range(0, 3).Select(i => way.IsBlockedBy(bodies[i])));
    }
}
