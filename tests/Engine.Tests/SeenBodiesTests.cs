namespace Engine.Tests;

public sealed class SeenBodiesTests
{
    /// Three boxes are in front of the hero. He uses the second and fights the third, which stays visible even right before the camera.
    [Theory]
    [InlineData(3, false)]
    [InlineData(1.5f, true)]
    public void Only_what_the_hero_uses_or_fights_stays_before_him(float eye, bool isAtLens)
    {
        var frame = new DrawFrame();
        foreach (var (isNeeded, bones) in new[] { (false, 0), (true, 0), (true, 2) })
            frame.Items.Add(
                new(Solids.Cube, 0, new() { Shader = "figure" }, Matrix4x4.Identity)
                {
                    Bounds = new(new(-0.5f, 0, -0.5f), new(0.5f, 1, 0.5f)),
                    IsNeeded = isNeeded,
                    BoneCount = bones,
                }
            );
        var bodies = new SeenBodies();
        bodies.Begin([.. frame.Items], frame);
        for (var i = 0; i < 3; i++)
            bodies.Add(i, isFigure: true, isHero: false);
        bodies.Join();
        var way = new SightLine(new(0, 1.5f, eye), new(0, 1, -2, 1));
        Assert.True(way.IsBlockedBy(bodies[1]));
        Assert.Equal([false, true, !isAtLens], Enumerable.Range(0, 3).Select(i => bodies.Keep(i, way)));
        Assert.Equal([true, false, isAtLens], Enumerable.Range(0, 3).Select(i => way.IsBlockedBy(bodies[i])));
    }

    /// A shield is the body's mesh once more, in a material of its own.
    [Theory]
    [InlineData(3, false)]
    [InlineData(1.5f, true)]
    public void A_glow_over_a_body_goes_with_it(float eye, bool isAtLens)
    {
        using var engine = new TestEngine();
        var owner = new SceneObject("Body").Transform;
        var frame = new DrawFrame();
        foreach (var shader in new[] { "figure", "rim" })
            frame.Items.Add(
                new(Solids.Cube, 0, new() { Shader = shader }, Matrix4x4.Identity)
                {
                    Bounds = new(new(-0.5f, 0, -0.5f), new(0.5f, 1, 0.5f)),
                    Owner = owner,
                    IsNeeded = true,
                    BoneCount = 2,
                }
            );
        var bodies = new SeenBodies();
        bodies.Begin([.. frame.Items], frame);
        for (var i = 0; i < 2; i++)
            bodies.Add(i, isFigure: i == 0, isHero: false);
        bodies.Join();
        var way = new SightLine(new(0, 1.5f, eye), new(0, 1, -2, 1));
        Assert.Equal([!isAtLens, !isAtLens], Enumerable.Range(0, 2).Select(i => bodies.Keep(i, way)));
        Assert.Equal([isAtLens, isAtLens], Enumerable.Range(0, 2).Select(i => way.IsBlockedBy(bodies[i])));
    }

    /// Both things are so far aside that their middle does not hide the hero.
    [Theory]
    [InlineData(1.9f, true)] // a board on feet
    [InlineData(0.8f, false)] // a chest
    public void A_board_on_feet_hides_as_much_as_it_is_wide(float height, bool goes)
    {
        var mesh = new Mesh();
        var size = new Vector3(1.3f, height, 0.5f);
        mesh.SetVertices([.. Solids.Cube.Vertices.ToArray().Select(corner => corner with { Position = corner.Position * size })]);
        mesh.SetTriangles(Solids.Cube.Triangles());
        var world = Matrix4x4.CreateTranslation(0.8f, height / 2, 0);
        var frame = new DrawFrame();
        frame.Items.Add(
            new(mesh, 0, new() { Shader = "figure" }, world) { Bounds = new(new(0.15f, 0, -0.25f), new(1.45f, height, 0.25f)) }
        );
        var bodies = new SeenBodies();
        bodies.Begin([.. frame.Items], frame);
        bodies.Add(0, isFigure: true, isHero: false);
        bodies.Join();
        Assert.Equal(goes, new SightLine(new(0, 1.8f, 3), new(0, 1, -2, 1)).IsBlockedBy(bodies[0]));
    }

    /// The creature is seven metres wide, but the spread wings must not count.
    [Theory]
    [InlineData(2.5f, false)]
    [InlineData(0.5f, true)]
    public void A_winged_creature_goes_only_where_its_trunk_hides_the_hero(float aside, bool goes)
    {
        var frame = new DrawFrame();
        var middle = new Vector3(aside, 1, 0);
        frame.Items.Add(
            new(Solids.Cube, 0, new() { Shader = "figure" }, Matrix4x4.Identity)
            {
                Bounds = new(middle - new Vector3(7), middle + new Vector3(7)),
                BoneCount = 2,
            }
        );
        var bodies = new SeenBodies();
        bodies.Begin([.. frame.Items], frame);
        bodies.Add(0, isFigure: true, isHero: false);
        bodies.Join();
        Assert.Equal(goes, new SightLine(new(0, 1.5f, 3), new(0, 1, -2, 1)).IsBlockedBy(bodies[0]));
    }
}
