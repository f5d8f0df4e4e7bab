/*
 * Tests a camera rig that shows the live one of several virtual cameras, mainly orbit cameras
 * around a hero who starts at the origin. A test makes a camera with Orbit, sets its axes or
 * ClearView, places boxes as obstacles, then calls Update; changes show in the rig's transform
 * after the next step. With default settings the camera stands at (0, 2, -4), and many expected
 * numbers rest on this. Sight is checked with a physics cast: the hero has no collider, so a hit
 * means that scenery is in the way.
 */
namespace Engine.Tests;

public sealed class CameraRigTests : IDisposable
{
    /// <summary>
    /// Fields are initialised from top to bottom, so the engine exists before the hero is created.
    /// Keep this order.
    /// </summary>
    private readonly TestEngine _engine = new();
    private readonly SceneObject _hero = new("Hero");
    private readonly CameraRig _rig;

    public CameraRigTests()
    {
        var eye = new SceneObject("Eye");
        eye.Add(new SceneCamera());
        _rig = eye.Add(new CameraRig());
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void An_orbit_camera_stands_behind_and_looks_at_its_target()
    {
        var camera = Orbit();
        camera.Yaw.Value = 90;
        _engine.Update();
        // A yaw of 90 looks along +X, so the camera stands 4 behind on -X and 2 up.
        Near(new(-4, 2, 0), _rig.Transform.Position);
        Near(new Vector3(4, -2, 0).Normalized, _rig.Transform.Forward);

        // A pitch of 7 is beyond the range and ends on the top ring, 4.5 up and 2 out, as a pitch
        // of 1 does.
        camera.Pitch.Value = 7;
        _engine.Update();
        Near(new(-2, 4.5f, 0), _rig.Transform.Position);
        // 0.5 is the middle ring, where the path from the bottom meets the path to the top. A
        // small step across it must not make the camera jump.
        camera.Pitch.Value = 0.49f;
        _engine.Update();
        var below = _rig.Transform.Position;
        camera.Pitch.Value = 0.51f;
        _engine.Update();
        Assert.True(Vector3.Distance(below, _rig.Transform.Position) < 0.15f);
    }

    [Fact]
    public void The_player_turns_it_until_it_goes_back_behind_the_target()
    {
        var camera = Orbit();
        _hero.Transform.Forward = Vector3.Right;
        // The camera waits 0.5 s after the last input before it turns back behind the target.
        camera.Yaw.Recentering = new(true, 0.5f, 0.3f);
        camera.Yaw.Value = -170;
        camera.Yaw.Input = -60;
        _engine.Update(30);
        // Half a second at -60 per second takes -170 to -200, which wraps round to 160.
        Assert.Equal(160, camera.Yaw.Value, 1);
        camera.Yaw.Input = 0;
        // 29 steps end just before the wait is over, so the yaw has not moved yet.
        _engine.Update(29);
        Assert.Equal(160, camera.Yaw.Value, 1);
        _engine.Update(60);
        // The hero faces +X, a heading of 90, and the camera has now settled behind him.
        Assert.Equal(90, camera.Yaw.Value, 1);

        camera.Yaw.Value = -90;
        _engine.Update(120);
        Assert.Equal(-90, camera.Yaw.Value); // it comes towards the camera
    }

    /// For example a hero who hovers and looks aside before flying there.
    [Fact]
    public void Whoever_sets_out_has_time_to_turn_before_it_goes_behind_him()
    {
        var camera = Orbit();
        camera.Yaw.Value = 90;
        // Recentering is off until the next line, so the camera can stand at 90 for two seconds
        // without turning.
        _engine.Update(120);
        camera.Yaw.Recentering = new(true, 1, 3);
        _engine.Update(55);
        Assert.Equal(90, camera.Yaw.Value);
        _engine.Update(300);
        // A wide range: the turn behind the hero, whose heading is 0, has to be well under way but
        // need not be finished.
        Assert.InRange(camera.Yaw.Value, -5, 30);
    }

    [Fact]
    public void A_new_camera_blends_in_around_a_running_target()
    {
        Orbit();
        _engine.Update();
        var shown = _rig.Transform.Position;
        var switches = 0;
        // Counts switches from one camera to a different one and leaves out a first camera, which
        // has no predecessor.
        _rig.Switched += (next, old) => switches += next != old && old is not null ? 1 : 0;
        // Of two cameras with the same priority, the one added later takes over.
        var other = Orbit();
        other.Yaw.Value = 180;
        other.FieldOfView = 90;

        _engine.Update();
        Assert.Same(other, _rig.Live);
        Assert.True(_rig.IsBlending);
        Near(shown, _rig.Transform.Position, 0.1f);
        // The hero jumps 100 in the middle of the blend. The blend has to move with him, or the
        // picture would trail far behind.
        _hero.Transform.Position = new(100, 0, 0);
        _engine.Update();
        Near(new(100, 2, -4), _rig.Transform.Position, 0.1f);
        _engine.Update(30);
        Assert.False(_rig.IsBlending);
        // With a yaw of 180 the new camera stands on the other side, at +4 in Z from the hero.
        Near(new(100, 2, 4), _rig.Transform.Position);
        Assert.Equal(90, _rig.Camera.FieldOfView);
        Assert.Equal(1, switches);
    }

    [Fact]
    public void A_blend_ends_while_the_game_stands_still()
    {
        Orbit();
        _engine.Update();
        Orbit().Yaw.Value = 180;
        _engine.Update();
        // The blend has begun and game time now stops, so it can end only if it runs on time that
        // ignores the clock's scale.
        _engine.Host.Clock.Scale = 0;
        _engine.Update(40);
        Assert.False(_rig.IsBlending);
        Near(new(0, 2, 4), _rig.Transform.Position);
    }

    [Fact]
    public void A_cut_drops_the_blend_that_would_begin()
    {
        var first = Orbit();
        _engine.Update();
        var other = Orbit();
        other.Yaw.Value = 180;
        // Called before the new camera has been shown, so the blend that the next step would begin
        // is left out.
        _rig.Cut();
        _engine.Update();
        Near(new(0, 2, 4), _rig.Transform.Position);

        // The higher priority brings back the older camera, this time with a blend, which the
        // second Cut ends halfway.
        first.Priority = 10;
        _engine.Update();
        Assert.True(_rig.IsBlending);
        _rig.Cut();
        _engine.Update();
        Near(new(0, 2, -4), _rig.Transform.Position);
        // An inactive camera drops out despite its priority of 10.
        first.SceneObject.IsActive = false;
        _engine.Update();
        Assert.Same(other, _rig.Live);
    }

    [Fact]
    public void Damping_lags_along_its_axis_until_snapped()
    {
        var camera = Orbit();
        // Damps depth alone: after the hero's jump, X follows almost at once while Z, on its way
        // from -4 to 1, has barely started.
        camera.Damping = new(0, 0, 1);
        _engine.Update();
        _hero.Transform.Position = new(5, 0, 5);
        _engine.Update();
        Assert.Equal(5, camera.Transform.Position.X, 0.6f);
        Assert.InRange(camera.Transform.Position.Z, -4, -3);
        camera.Snap();
        _engine.Update();
        Near(new(5, 2, 1), camera.Transform.Position);

        // So long a jump counts as a change of place, and the camera arrives in the same step
        // without a call of Snap.
        camera.Follow!.Position += Vector3.Right * 400;
        _engine.Update();
        Near(new(405, 2, 1), camera.Transform.Position);
    }

    [Fact]
    public void What_is_thick_and_in_the_way_draws_the_camera_in_and_lets_it_out_slowly()
    {
        Orbit().ClearView = new() { ReturnSeconds = 1 };
        // The wall fills Z from -3.5 to -1.5, between the hero and the camera's usual place at -4.
        var wall = Wall(-2.5f, 2);
        _engine.Update(30);
        Assert.InRange(_rig.Transform.Position.Z, -3.5f, -3);

        wall.Destroy();
        _engine.Update(10);
        // Ten steps after the wall is gone the camera is still on its way out, as ReturnSeconds
        // slows its return.
        Assert.InRange(_rig.Transform.Position.Z, -3.9f, -3.3f);
        _engine.Update(120);
        Near(new(0, 2, -4), _rig.Transform.Position, 0.05f);
    }

    /// Walls are drawn from one side only.
    [Fact]
    public void A_wall_in_its_back_does_not_move_the_camera()
    {
        Orbit().ClearView = new();
        _engine.Update();
        var place = _rig.Transform.Position;
        // This wall fills Z from -20.5 to -0.5 and so encloses the camera at -4. It must stay
        // there regardless.
        Wall(-10.5f, 20);
        _engine.Update(60);
        Near(place, _rig.Transform.Position, 0.01f);
    }

    /// Nor does the house next door: the camera looks through it at its target.
    [Fact]
    public void Where_two_houses_meet_it_keeps_its_distance_too()
    {
        var camera = Orbit();
        camera.ClearView = new() { Ground = default };
        camera.Yaw.Value = 10;
        _engine.Update();
        var place = _rig.Transform.Position;
        // The houses meet at X = -0.35. With a yaw of 10 the line of sight crosses that seam at
        // about Z = -2, so it leaves one house and enters the other on its way to the hero.
        Add("House", new(-20.35f, 0, -10.5f), Shape.Box(new(40, 40, 20)));
        Add("Next door", new(19.65f, 0, -10.5f), Shape.Box(new(40, 40, 20)));
        _engine.Update(120);
        Near(place, _rig.Transform.Position, 0.01f);
    }

    [Theory]
    [InlineData(65, 0.9f)]
    [InlineData(-65, 0.9f)]
    [InlineData(40, 1.8f)]
    [InlineData(0, 2.6f)]
    public void Beside_a_house_it_stays_in_the_street_with_its_target_well_in_the_picture(float turn, float gap)
    {
        var camera = Orbit();
        camera.ClearView = new() { Ground = default };
        camera.Yaw.Value = turn;
        // Puts the wall's near face at -gap: a gap of 0.9 gives a centre of -10.9 and a face at
        // -0.9.
        Wall(-gap - 10, 20);
        _engine.Update(120);
        var way = _hero.Transform.Position - _rig.Transform.Position;
        // The camera has to keep 0.2 clear of the wall, while the next two checks stop it from
        // coming too close to the hero or turning him out of the picture.
        Assert.InRange(_rig.Transform.Position.Z, -gap + 0.2f, 0);
        Assert.InRange(way.Length(), 2, 5);
        Assert.InRange(Vector3.Angle(way, _rig.Transform.Forward), 0, 25);
    }

    [Fact]
    public void The_camera_lets_a_post_pass_and_goes_round_the_end_of_a_wall_that_stays()
    {
        Orbit().ClearView = new();
        _engine.Update();
        var place = _rig.Transform.Position;
        var wall = Wall(-2.4f, 0.2f);
        wall.Transform.Position += Vector3.Right * 19.5f; // its end hides the target by half a metre
        // Nine steps are short enough for a passing post, so the camera must not react yet.
        _engine.Update(9);
        Near(place, _rig.Transform.Position, 0.01f);
        _engine.Update(60);
        // The wall begins at X = -0.5, so the short way round is to the left. The camera swings
        // there and keeps its distance instead of moving in.
        Assert.InRange(_rig.Transform.Position.X, -4, -0.8f);
        Assert.Equal(
            Vector3.Distance(place, _hero.Transform.Position),
            Vector3.Distance(_rig.Transform.Position, _hero.Transform.Position),
            0.1f
        );

        wall.Destroy();
        _engine.Update(120);
        Near(place, _rig.Transform.Position, 0.05f);
    }

    [Fact]
    public void Whoever_runs_behind_a_corner_is_hardly_out_of_sight()
    {
        Orbit().ClearView = new();
        var wall = Wall(-2.4f, 0.2f);
        // The wall now begins at X = 3, and the hero runs to 5, so a camera straight behind him
        // would end up with the wall between them.
        wall.Transform.Position += Vector3.Right * 23;
        _engine.Update();
        var hidden = 0;
        for (var i = 0; i < 120; i++)
        {
            // He covers 4 % of the remaining way in each step, fast at first and then slowing
            // down.
            _hero.Transform.Position += Vector3.Right * Math.Max(0, 5 - _hero.Transform.Position.X) * 0.04f;
            _engine.Update();
            var way = _hero.Transform.Position - _rig.Transform.Position;
            if (Current.Physics.Cast(new(_rig.Transform.Position, way), way.Length(), Layers.All, out _))
                hidden++;
        }
        Assert.InRange(hidden, 0, 30);
    }

    [Fact]
    public void The_camera_comes_before_a_slim_wall_that_has_no_end()
    {
        Orbit().ClearView = new();
        _engine.Update();
        // The wall reaches from -20 to 20 in X, too far to go round, so the camera has to come
        // closer.
        Wall(-2.4f, 0.2f);
        _engine.Update(90);
        Assert.InRange(_rig.Transform.Position.Z, -2.6f, 0);
    }

    [Fact]
    public void The_camera_stays_above_the_floor()
    {
        var camera = Orbit();
        camera.ClearView = new();
        var floor = new SceneObject("Floor");
        floor.Transform.Position = new(0, -1, 0);
        floor.Add(new Collider { Shape = Shape.Box(new(40, 1, 40)) });
        // Asks for the bottom ring, 3 below the hero, though the floor's top is at -0.5. The
        // camera has to stop at least 0.1 above it.
        camera.Pitch.Value = 0;
        camera.Bottom = new(-3, 2);
        _engine.Update(60);
        Assert.InRange(_rig.Transform.Position.Y, -0.4f, 0);
    }

    [Fact]
    public void Along_a_quay_too_high_to_look_over_the_camera_stays_outside()
    {
        Orbit().ClearView = new();
        _engine.Update();
        var inland = new Vector3(0.87f, 0, -0.5f);
        // Makes sure that the undisturbed camera would stand inland of the quay's face, which lies
        // at 10.8 - 10 = 0.8; otherwise the last check would prove nothing.
        Assert.True(Vector3.Dot(_rig.Transform.Position, inland) > 1);
        var quay = new SceneObject("Quay");
        // The quay's top is at -1 + 5 = 4, higher than the camera at 2.
        quay.Transform.Place = new(inland * 10.8f - Vector3.Up, Quaternion.Look(inland));
        quay.Add(new Collider { Shape = Shape.Box(new(40, 10, 20)) });
        _engine.Update(90);
        Assert.True(Vector3.Dot(_rig.Transform.Position, inland) < 0.8f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // a low roof
    public void The_camera_looks_over_the_edge_of_a_quay_at_whoever_stands_below(bool isGround)
    {
        var camera = Orbit();
        camera.ClearView = new() { Ground = isGround ? Layers.All : default };
        _engine.Update();
        var place = _rig.Transform.Position;
        var look = _rig.Transform.Forward;
        var quay = new SceneObject("Quay");
        // The top is at 0.4 and the edge at Z = -1.2. The line from the camera to the hero passes
        // there at 0.6, just above the edge, so the camera has to rise to see more of him.
        quay.Transform.Position = new(0, -4.6f, -11.2f);
        quay.Add(new Collider { Shape = Shape.Box(new(40, 10, 20)) });
        _engine.Update(90);
        Assert.InRange(_rig.Transform.Position.Y, place.Y + 0.2f, place.Y + 2);
        // From higher up it has to look down more steeply, not just move.
        Assert.True(_rig.Transform.Forward.Y < look.Y);

        quay.Destroy();
        _engine.Update(180);
        Near(place, _rig.Transform.Position, 0.05f);
    }

    [Fact]
    public void However_far_one_looks_up_the_camera_stays_out_of_a_quay()
    {
        var camera = Orbit();
        camera.ClearView = new();
        camera.Pitch.Value = 0;
        // The ring lies 2.5 below the hero, inside the quay, whose top is at 0.2.
        camera.Bottom = new(-2.5f, 4);
        var quay = new SceneObject("Quay");
        quay.Transform.Position = new(0, -4.8f, -11.2f);
        quay.Add(new Collider { Shape = Shape.Box(new(40, 10, 20)) });
        _engine.Update(90);
        Assert.InRange(_rig.Transform.Position.Y, 0.3f, 2);
    }

    [Fact]
    public void The_camera_sees_its_target_over_a_low_roof_between_them()
    {
        var camera = Orbit();
        camera.ClearView = new();
        // From 0.7 up and 4 back, the line to the hero is at about 0.22 over the hut's near edge,
        // below its roof at 0.4, so the plain orbit would not see him.
        camera.Middle = new(0.7f, 4);
        var hut = new SceneObject("Hut");
        hut.Transform.Position = new(0, -0.6f, -2);
        hut.Add(new Collider { Shape = Shape.Box(new(40, 2, 1.5f)) });
        _engine.Update(90);
        var eye = _rig.Transform.Position;
        Assert.False(Current.Physics.Cast(new(eye, -eye), eye.Length(), Layers.All, out _), $"The camera is at {eye}.");
    }

    [Fact]
    public void The_camera_sees_the_knees_over_the_low_wall_along_a_quay()
    {
        var camera = Orbit();
        camera.ClearView = new();
        camera.Middle = new(-0.2f, 4);
        camera.Offset = new(0.7f, 0, 0);
        Add("Quay", new(0, -5.7f, -12), Shape.Box(new(40, 10, 20)));
        // The wall's top is at -0.2, well above the knees at -0.85 and as high as the camera would
        // stand without help.
        Add("Wall", new(0, -1.2f, -2.2f), Shape.Box(new(40, 2, 0.5f)));
        _engine.Update(90);
        var knees = new Vector3(0, -0.85f, 0);
        // The cast starts at the knees and ends at the camera.
        var way = _rig.Transform.Position - knees;
        Assert.False(
            Current.Physics.Cast(new(knees, way), way.Length(), Layers.All, out _),
            $"The camera is at {_rig.Transform.Position}."
        );
        Assert.Equal(0, _rig.Transform.Right.Y, 0.001f); // the horizon is level
    }

    [Fact]
    public void The_camera_looks_over_the_crest_of_a_dune_at_the_knees()
    {
        var camera = Orbit();
        camera.ClearView = new();
        camera.Middle = new(-0.4f, 4);
        Add("Ground", new(0, -2.1f, 0), Shape.Box(new(40, 2, 40)));
        // The crest is at -4.5 + 4 = -0.5, rounded where the earlier walls have an edge, and 0.4
        // above the knees.
        Add("Dune", new(0, -4.5f, -2.2f), Shape.Sphere(4));
        _engine.Update(90);
        var knees = new Vector3(0, -0.9f, 0);
        var way = _rig.Transform.Position - knees;
        Assert.False(
            Current.Physics.Cast(new(knees, way), way.Length(), Layers.All, out _),
            $"The camera is at {_rig.Transform.Position}."
        );
    }

    [Fact]
    public void The_camera_stays_above_stairs_that_go_up_behind_whoever_stands_on_them()
    {
        var camera = Orbit();
        camera.ClearView = new();
        var stairs = new SceneObject("Stairs");
        var slope = Quaternion.Angles(40, 0, 0);
        stairs.Transform.Rotation = slope;
        // Moves the box half its height down along its own slope, so that its top face passes
        // through (0, -1.2, 0) under the hero.
        stairs.Transform.Position = new Vector3(0, -1.2f, 0) + slope * new Vector3(0, -5, 0);
        stairs.Add(new Collider { Shape = Shape.Box(new(40, 10, 40)) });
        _engine.Update(90);
        var eye = _rig.Transform.Position;
        // Height of the slope under the camera. It rises towards -Z: at Z = -4 it is -1.2 + 4 *
        // 0.84, about 2.16.
        var ground = -1.2f - eye.Z * MathF.Tan(float.Radians(40));
        Assert.InRange(eye.Y, ground + 1, ground + 1.6f);
    }

    /// When the player looks up, the camera moves down into a hill behind its target.
    [Fact]
    public void The_camera_comes_out_of_a_hill_that_is_higher_than_its_target()
    {
        var camera = Orbit();
        camera.ClearView = new();
        camera.Pitch.Value = 0;
        // Asks for a place 1 below the hero and 6 behind, where the hill is already about 2.3
        // high.
        camera.Bottom = new(-1, 6);
        var hill = new SceneObject("Hill");
        var slope = Quaternion.Angles(30, 0, 0);
        hill.Transform.Rotation = slope;
        hill.Transform.Position = new Vector3(0, -1.2f, 0) + slope * new Vector3(0, -5, 0);
        hill.Add(new Collider { Shape = Shape.Box(new(40, 10, 40)) });
        // Checks each step from the first, so the camera may not pass through the hill on its way
        // out.
        for (var i = 0; i < 90; i++)
        {
            _engine.Update();
            var eye = _rig.Transform.Position;
            Assert.InRange(eye.Y, -1.2f - eye.Z * MathF.Tan(float.Radians(30)) + 0.2f, 6);
        }
    }

    [Fact]
    public void The_camera_slides_off_a_wall_at_its_side_and_looks_the_same_way()
    {
        Orbit().ClearView = new();
        _engine.Update(90);
        var (place, look) = (_rig.Transform.Position, _rig.Transform.Forward);
        var wall = new SceneObject("Wall");
        // The wall is 1 thick, so its near face is 0.5 to the right of the lens.
        wall.Transform.Position = place + Vector3.Right;
        wall.Add(new Collider { Shape = Shape.Box(new(1, 40, 40)) });
        _engine.Update(120);
        Near(place - Vector3.Right * 0.7f, _rig.Transform.Position, 0.05f);
        // The camera shifts sideways and keeps its direction; turning towards the hero would swing
        // the whole picture.
        Near(look, _rig.Transform.Forward, 0.001f);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.02f, false)] // whoever walks has it soon behind him
    public void A_column_at_the_lens_draws_the_camera_past_it(float step, bool comesCloser)
    {
        Orbit().ClearView = new();
        _engine.Update(30);
        var place = _rig.Transform.Position;
        var column = new SceneObject("Column");
        // The column fills X from 0.45 to 1.45 and Z from -3.4 to -2.4: beside the line of sight,
        // but close before the lens.
        column.Transform.Position = new(0.95f, 0, -2.9f);
        column.Add(new Collider { Shape = Shape.Box(new(1, 20, 1)) });
        for (var i = 0; i < 90; i++)
        {
            _hero.Transform.Position = Vector3.Up * (i % 2 * step); // on the spot, so that the column stays where it is
            _engine.Update();
        }
        // With the hero at rest the camera moves up past the column; while he keeps moving it
        // stays back.
        Assert.Equal(comesCloser, _rig.Transform.Position.Z > -3.2f);
        _hero.Transform.Position = default;
        column.Destroy();
        _engine.Update(120);
        Near(place, _rig.Transform.Position, 0.05f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.02f)] // whoever walks has it soon behind him
    public void The_camera_turns_a_little_to_see_the_legs_past_the_end_of_a_counter(float step)
    {
        // The counter counts as clutter here and not as an obstacle, so the camera has no need to
        // avoid it, only a wish to see past it.
        Orbit().ClearView = new() { Obstacles = default, Clutter = Layers.All };
        // Its end is at X = -0.2, so a small turn is enough to see past it.
        Add("Counter", new(2.3f, -0.4f, -2.8f), Shape.Box(new(5, 2.2f, 1.6f)));
        for (var i = 0; i < 90; i++)
        {
            _hero.Transform.Position = Vector3.Up * (i % 2 * step);
            _engine.Update();
        }
        var knees = _hero.Transform.Position - Vector3.Up * 0.9f;
        var way = knees - _rig.Transform.Position;
        // For a moving hero the cast is expected to hit: the camera does not turn, and the counter
        // still hides his knees.
        Assert.Equal(step > 0, Current.Physics.Cast(new(_rig.Transform.Position, way), way.Length(), Layers.All, out _));
        Assert.InRange(MathF.Abs(float.AngleBetween(way.Heading, 0)), 0, 25);
    }

    [Fact]
    public void The_camera_sees_the_ankles_over_a_counter_without_an_end()
    {
        var camera = Orbit();
        camera.ClearView = new() { Ground = default };
        camera.Middle = new(0.5f, 4.3f);
        // Its top is at -0.45 and it runs 6 to either side, so the ankles at -1.2 can be seen from
        // above but not round an end.
        Add("Counter", new(0, -0.9f, -2.2f), Shape.Box(new(12, 0.9f, 1.2f)));
        _engine.Update(90);
        var ankles = new Vector3(0, -1.2f, 0);
        var way = _rig.Transform.Position - ankles;
        Assert.False(Current.Physics.Cast(new(ankles, way), way.Length(), Layers.All, out _));
    }

    /// A steep roof rises behind the target.
    [Fact]
    public void Whoever_stands_on_a_roof_is_seen_down_to_the_knees()
    {
        Orbit().ClearView = new();
        var roof = new SceneObject("Roof");
        roof.Transform.Rotation = Quaternion.Angles(38, 0, 0);
        // Up depends on the rotation, so that has to be set first. The roof's surface then passes
        // through (0, -1.2, 0).
        roof.Transform.Position = new Vector3(0, -1.2f, 0) - roof.Transform.Up * 5;
        roof.Add(new Collider { Shape = Shape.Box(new(30, 10, 30)) });
        _engine.Update(180);
        var knees = new Vector3(0, -0.9f, 0);
        var way = _rig.Transform.Position - knees;
        Assert.False(Current.Physics.Cast(new(knees, way), way.Length(), Layers.All, out _));
    }

    [Fact]
    public void The_camera_follows_over_the_edge_of_a_roof_and_not_through_it()
    {
        Orbit().ClearView = new();
        var roof = new SceneObject("Roof");
        // The surface is at -0.9 and its edge at Z = 0.5, just ahead of the hero.
        roof.Transform.Position = new(0, -5.9f, -9.5f);
        roof.Add(new Collider { Shape = Shape.Box(new(30, 10, 20)) });
        _engine.Update(30);
        for (var seconds = 0f; seconds < 0.7f; seconds += Current.Clock.Delta)
        {
            // He runs off the edge and falls: after 0.5 s he is 2.5 down and 3.5 ahead. A camera
            // that trails behind would have the roof between them.
            _hero.Transform.Position = new(0, -10 * seconds * seconds, 7 * seconds);
            _engine.Update();
            var (hero, way) = (_hero.Transform.Position, _rig.Transform.Position - _hero.Transform.Position);
            Assert.False(
                Current.Physics.Cast(new(hero, way), way.Length(), Layers.All, out _),
                $"He is behind the edge after {seconds} s."
            );
        }
    }

    [Theory]
    [InlineData(-8, true)]
    [InlineData(-1, false)]
    public void Whoever_leaps_by_under_eaves_is_seen_from_above_them_and_whoever_walks_in_from_below(float ground, bool isAbove)
    {
        var camera = Orbit();
        camera.ClearView = new();
        camera.Pitch.Value = 1;
        // The ground's top is at the given height, so the hero is either 8 above it, as in a leap,
        // or 1 above it, as in a walk.
        Add("Ground", new(0, ground - 0.5f, 0), Shape.Box(new(40, 1, 40)));
        // The eaves cover X from 1 to 5 at a height of about 2.2, between the hero and the top
        // ring at 4.5.
        Add("Eaves", new(3, 2.2f, 0), Shape.Box(new(4, 0.3f, 40)));
        _engine.Update(30);
        for (var way = 0f; way < 4; way += 10 * Current.Clock.Delta)
        {
            _hero.Transform.Position = new(way, 0, 0);
            _engine.Update();
        }
        // 3 lies clearly above the eaves, so this tells which side of them the camera chose.
        Assert.Equal(isAbove, _rig.Transform.Position.Y > 3);
    }

    [Fact]
    public void A_lead_moves_the_camera_and_never_turns_it()
    {
        var camera = Orbit();
        _engine.Update();
        var ahead = _rig.Transform.Forward;
        camera.Lead = new(1, 0, 2);
        _engine.Update();
        // The lead is added to the usual place: (0, 2, -4) + (1, 0, 2). The direction stays,
        // though the hero is no longer in the middle.
        Near(new(1, 2, -2), _rig.Transform.Position);
        Near(ahead, _rig.Transform.Forward);
    }

    [Fact]
    public void Looking_steeply_down_a_camera_that_has_come_past_its_target_keeps_it_in_the_picture()
    {
        var camera = Orbit();
        camera.ClearView = new();
        camera.Pitch.Value = 1;
        camera.Offset = Vector3.Up * 1.3f;
        camera.Lead = new(0, 0, 1.5f);
        _engine.Update();
        // Turns the way to the point looked at, 1.3 above the hero, into the camera's own axes,
        // where Z is ahead and Y is up.
        var ahead = Quaternion.Conjugate(_rig.Transform.Rotation) * (Vector3.Up * 1.3f - _rig.Transform.Position);
        // The point has to lie below the middle of the picture, but by no more than a quarter of
        // the field of view, halfway to the lower edge.
        Assert.InRange(MathF.Atan2(-ahead.Y, ahead.Z), 0, float.Radians(camera.FieldOfView / 4));
        Assert.Equal(0, ahead.X, 3);
    }

    [Fact]
    public void A_camera_without_targets_stays_as_it_is_put_and_groups_lie_between()
    {
        var still = new SceneObject("Still").Add(new VirtualCamera { Shake = new(0.2f, 3) });
        var place = Place.Facing(new(3, 2, 1), new(1, 0, 1));
        still.Transform.Place = place;
        _engine.Update(3);
        Near(place.Position, still.Transform.Position);
        // The shake moves the rig and not the virtual camera itself. The lower bound shows that
        // there is a shake, the upper one that it stays small.
        Assert.InRange(Vector3.Distance(place.Position, _rig.Transform.Position), 0.001f, 0.35f);

        var other = new SceneObject("Other");
        other.Transform.Position = new(8, 0, 0);
        var group = new SceneObject("Group").Add(new TargetGroup { Targets = [new(_hero.Transform), new(other.Transform, 3)] });
        _engine.Update();
        // The mean is weighted, with the hero counting 1 and the other 3: (0 * 1 + 8 * 3) / 4 = 6.
        Near(new(6, 0, 0), group.Transform.Position);
    }

    /// <summary>
    /// Adds a further camera on each call, on an object of its own, which is how the blend tests
    /// get a second one.
    /// </summary>
    private OrbitCamera Orbit() => new SceneObject("Orbit").Add(new OrbitCamera { Follow = _hero.Transform, LookAt = _hero.Transform });

    /// <summary>
    /// The wall is 40 wide and 40 high, centred on X and Y, so tests shift it sideways when they
    /// need an end.
    /// </summary>
    private static SceneObject Wall(float middle, float depth)
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new(0, 0, middle);
        wall.Add(new Collider { Shape = Shape.Box(new(40, 40, depth)) });
        return wall;
    }

    private static void Add(string name, Vector3 place, Shape shape)
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = place;
        thing.Add(new Collider { Shape = shape });
    }

    /// <summary>
    /// Measures the straight distance between the points, not each axis on its own.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}.");
}
