/*
 * Tests rigid bodies, colliders and joints by running a real physics world step by step. Each test
 * builds its scene with the helpers at the end, advances the engine with Update and then checks
 * ranges rather than exact places, as the simulation settles only roughly. xUnit creates a new
 * instance for each test case, so a test has its own engine, and Dispose ends it after checking
 * that it gathered no lines.
 */
namespace Engine.Tests;

public sealed class BodyTests : IDisposable
{
    private readonly TestEngine _engine = new();

    /// <summary>
    /// A test can pass its own assertions and still fail here, when the engine has left something
    /// in Lines.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(_engine.Lines);
        _engine.Dispose();
    }

    [Fact]
    public void A_thrown_box_lands_rests_and_falls_again_when_its_floor_goes()
    {
        var floor = Floor();
        var box = Body("box", Shape.Box(Vector3.One), new(0, 3, 0));
        var touches = 0;
        // Counts contacts with the floor that are faster than 3, so the landing counts once and
        // the gentle contacts of sliding and resting do not.
        box.Get<Collider>().Touched += contact => touches += contact.Other == floor && contact.Speed > 3 ? 1 : 0;
        box.Push(new(10, 0, 0));
        box.Mass = 10;
        _engine.Update(300);
        // The floor's top is at 0 and the box is 1 high, so its centre rests at 0.5, give or take
        // 0.02.
        Assert.InRange(box.Transform.Position.Y, 0.48f, 0.52f);
        Assert.InRange(box.Transform.Position.X, 2, 15);
        Assert.Equal(1, touches);

        var rest = box.Transform.Position;
        _engine.Update(60);
        // Compared exactly: a box at rest must not creep at all.
        Assert.Equal(rest, box.Transform.Position);
        // The floor stays where it is and merely stops meeting the box's layer. The resting box
        // has to notice this and fall.
        Current.Physics.LetMeet(floor.SceneObject.Layer, box.SceneObject.Layer, false);
        _engine.Update(60);
        Assert.True(box.Transform.Position.Y < -1);
    }

    [Fact]
    public void Things_in_a_heap_may_meet_and_no_longer_meet_at_any_moment()
    {
        Floor();
        // The fixed seed makes the run repeatable.
        var dice = new Random(5);
        Layer apart = new(7);
        // 24 boxes in eight rows of three: i % 3 and i / 3 give each box a cell of its own, and i
        // % 2 shifts every other one by 1 in Z.
        var heap = Enumerable.Range(0, 24).Select(i => Body($"box{i}", Shape.Box(Vector3.One), new(i % 3, 1 + i / 3, i % 2))).ToArray();
        // Boxes with an even index move to the other layer; heap[1] keeps its first layer and
        // stands for the rest below.
        foreach (var box in heap.Where((_, i) => i % 2 == 0))
            box.SceneObject.Layer = apart;
        for (var i = 0; i < 900; i++)
        {
            // Next(3) gives 0, 1 or 2, so the layers meet in about two of three steps and the
            // setting often flips while boxes touch.
            Current.Physics.LetMeet(apart, heap[1].SceneObject.Layer, dice.Next(3) > 0);
            Current.Physics.LetMeet(apart, apart, dice.Next(3) > 0);
            if (i % 5 == 0)
                heap[dice.Next(heap.Length)].Velocity = new(dice.Next(-9, 9), dice.Next(4, 12), dice.Next(-9, 9));
            _engine.Update();
        }
        // Where the boxes end up is left open; the test asks that no position became infinite or
        // NaN.
        Assert.All(heap, box => Assert.True(float.IsFinite(box.Transform.Position.Y)));
    }

    [Fact]
    public void Bodies_follow_their_transform_and_kinematic_ones_push()
    {
        Floor();
        var ball = Body("ball", Shape.Sphere(0.5f), new(0, 0.5f, 0));
        var pusher = Body("pusher", Shape.Box(new(1, 1, 4)), new(-3, 0.55f, 0));
        pusher.IsKinematic = true;
        for (var i = 0; i < 120; i++)
        {
            // 120 steps of 0.03 move the pusher 3.6, from -3 to 0.6. Its front face then stands at
            // 1.1, which puts a ball of radius 0.5 at 1.6 or beyond.
            pusher.Transform.Position += new Vector3(0.03f, 0, 0);
            _engine.Update();
        }
        Assert.InRange(pusher.Transform.Position.X, 0.59f, 0.61f);
        Assert.True(ball.Transform.Position.X > 1.5f);

        // Setting the transform moves the body at once. The speed is cleared so that the push does
        // not carry on, and six steps leave time for just a short fall from 9.
        ball.Transform.Position = new(0, 9, 20);
        ball.Velocity = Vector3.Zero;
        _engine.Update(6);
        Assert.InRange(ball.Transform.Position.Y, 8.8f, 9);
        Assert.Equal(20, ball.Transform.Position.Z, 1);
    }

    [Fact]
    public void Two_crates_on_a_mesh_stay_on_top_of_each_other()
    {
        Ground();
        Body("low", Shape.Box(Vector3.One), new(20, 0.6f, 20));
        var high = Body("high", Shape.Hull(Cube()), new(20, 1.7f, 20));
        _engine.Update(240);
        // Two boxes of height 1 on ground at 0 put the upper centre at 0.5 + 1 = 1.5, compared to
        // one decimal place.
        Assert.Equal(1.5f, high.Transform.Position.Y, 1);
    }

    [Theory]
    [InlineData(false, 0.3f, 0.002f, 0.4f)]
    [InlineData(true, 0.3f, 0.002f, 0.4f)]
    [InlineData(false, 0.02f, 0.01f, 1)]
    [InlineData(true, 0.02f, 0.01f, 1)]
    [InlineData(true, 0.03f, 0.03f, 0.03f)]
    public void Even_a_sheet_of_paper_falls_on_the_ground_and_not_through(bool isMesh, float width, float height, float length)
    {
        if (isMesh)
            Ground();
        else
            Floor();
        RigidBody[] sheets =
        [
            .. Enumerable
                .Range(0, 12)
                .Select(i =>
                {
                    // Sheets start 3 apart and ever higher, from 1 up to 1 + 121 / 4 = 31.25, with
                    // differing tilt, spin and downward speed, so that they strike the ground in
                    // many ways.
                    var sheet = Body("sheet", Shape.Box(new(width, height, length)), new(i * 3, 1 + i * i / 4f, i));
                    sheet.Transform.Rotation = Quaternion.Angles(i * 31, i * 17, i * 53);
                    sheet.Velocity = new(1, -i, 0);
                    sheet.Spin = new(i * 30, 0, i * 20);
                    return sheet;
                }),
        ];
        _engine.Update(360);
        // The lower bound catches a sheet that sinks in or falls through. The upper one catches a
        // long sheet left standing on end, whose centre would be at 0.2 or more.
        Assert.All(sheets, sheet => Assert.InRange(sheet.Transform.Position.Y, -0.03f, 0.1f));
    }

    [Fact]
    public void A_body_hangs_on_a_spring_and_limbs_keep_to_their_limits()
    {
        var hook = new SceneObject("hook") { Transform = { Position = new(0, 10, 0) } };
        hook.Add(new RigidBody { IsKinematic = true });
        var upper = Body("upper", Shape.Capsule(0.1f, 1), new(0, 9.5f, 0));
        hook.Add(
            new SpringJoint
            {
                To = upper,
                Spring = 3000,
                Damper = 5,
                Slack = new(0, 0.2f),
            }
        );
        // The joint's anchor is the top of this capsule, 8.5 + 0.5 = 9, which meets the lower end
        // of the upper one, 9.5 - 0.5 = 9.
        var lower = Body("lower", Shape.Capsule(0.1f, 1), new(0, 8.5f, 0));
        lower.Add(
            new LimbJoint
            {
                To = upper,
                Anchor = new(0, 0.5f, 0),
                Axis = Vector3.Up,
                SwingAxis = Vector3.Right,
                Twist = new(-10, 10),
                Swing = 30,
                SideSwing = 5,
            }
        );
        lower.Push(new(3, 0, 8));
        lower.Twist(new(0, 0.5f, 0));
        for (var i = 0; i < 600; i++)
        {
            _engine.Update();
            var tilt = Vector3.Angle(upper.Transform.Up, lower.Transform.Up);
            // Checked after each step, since a short swing past the limit would be gone by the
            // end. 40 leaves 10 degrees of give beyond Swing.
            Assert.True(tilt < 40, $"It swings {tilt} degrees after {i} steps.");
        }
        Assert.InRange(upper.Transform.Position.Y, 9, 9.6f);
        Assert.True(Vector3.Distance(lower.Transform.ToWorld(new(0, 0.5f, 0)), upper.Transform.ToWorld(new(0, -0.5f, 0))) < 0.05f);

        // The weight of the limb alone is now too much for the joint. It breaks, the limb drops
        // and the component is gone from the object.
        lower.Get<LimbJoint>().BreakForce = 1;
        _engine.Update(120);
        Assert.True(lower.Transform.Position.Y < 0);
        Assert.Null(lower.Find<LimbJoint>());
    }

    [Fact]
    public void A_limb_that_is_let_go_bent_returns_within_its_limits()
    {
        var upper = Body("upper", Shape.Capsule(0.1f, 1), new(0, 9.5f, 0));
        var lower = Body("lower", Shape.Capsule(0.1f, 1), new(0, 8.4f, 0));
        upper.IsKinematic = true;
        lower.IsKinematic = true;
        lower.Add(
            new LimbJoint
            {
                To = upper,
                Anchor = new(0, 0.5f, 0),
                Axis = Vector3.Up,
                SwingAxis = Vector3.Right,
                Swing = 20,
                SideSwing = 20,
            }
        );
        _engine.Update();
        // Turned by -90 degrees about X, the limb is bent far beyond its limit of 20, while its
        // anchor end at (0, 8.9, 0) stays close to the upper limb's end at (0, 9, 0). Being
        // kinematic, it can be put there by hand.
        lower.Transform.Place = new(new(0, 8.9f, 0.5f), Quaternion.Angles(-90, 0, 0));
        _engine.Update();
        lower.IsKinematic = false;
        // Without gravity, the joint itself has to bring the limb back.
        lower.HasGravity = false;
        _engine.Update(240);
        Assert.InRange(Vector3.Angle(upper.Transform.Up, lower.Transform.Up), 0, 25);
    }

    private static Collider Floor() =>
        new SceneObject("floor") { Transform = { Position = new(0, -0.5f, 0) } }.Add(new Collider { Shape = Shape.Box(new(200, 1, 200)) });

    private static void Ground()
    {
        var ground = new Mesh();
        ground.SetVertices([new(new(-50, 0, -50)), new(new(-50, 0, 50)), new(new(50, 0, 50)), new(new(50, 0, -50))]);
        // In this order the corners of both triangles run clockwise seen from above, so their
        // normals point up at falling bodies.
        ground.SetTriangles([0, 1, 2, 0, 2, 3]);
        new SceneObject("ground").Add(new Collider { Shape = Shape.Mesh(ground) });
    }

    private static RigidBody Body(string name, Shape shape, Vector3 place)
    {
        var thing = new SceneObject(name) { Transform = { Position = place } };
        thing.Add(new Collider { Shape = shape });
        return thing.Add(new RigidBody());
    }

    private static Mesh Cube()
    {
        var cube = new Mesh();
        // The three bits of i pick the corner's side on X, Y and Z: i = 5, binary 101, gives (0.5,
        // -0.5, 0.5). No triangles are set, as the hull needs just the points.
        cube.SetVertices([.. Enumerable.Range(0, 8).Select(i => new Vertex(new((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2) - 0.5f)))]);
        return cube;
    }
}
