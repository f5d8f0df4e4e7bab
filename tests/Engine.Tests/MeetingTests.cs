/*
 * Checks when colliders tell each other that they entered, left or touched. `Listen` places a
 * collider and writes its events to `_told` as short sentences; the tests move things, run
 * `_engine.Update` and compare what `Taken` hands out. As `Taken` also empties the list, each
 * assert sees only what came since the last one. Where the order of the two sides does not matter,
 * the sentences are sorted first.
 */
namespace Engine.Tests;

public sealed class MeetingTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _told = [];

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_trigger_feels_who_comes_and_goes_however_he_moves()
    {
        var area = Listen("area", new Collider { Shape = Shape.Box(new(4, 4, 4)), IsTrigger = true });
        Listen("floor", new Collider { Shape = Shape.Box(new(40, 1, 40)) });
        var unit = Listen("unit", new CapsuleMover { Radius = 0.3f, Height = 1.8f }, new(9, 2, 0));
        _engine.Update();
        // The area overlaps the floor from the start, but nothing is told of it. The unit stands
        // at 9, well outside the area's edge at 2.
        Assert.Empty(Taken());

        unit.Transform.Position = new(1, 2, 0);
        // Three frames inside give one entry for each side, not three.
        _engine.Update(3);
        Assert.Equal(["area entered unit", "unit entered area"], Taken());
        unit.Transform.Position = new(9, 2, 0);
        _engine.Update();
        Assert.Equal(["area exited unit", "unit exited area"], Taken());

        area.IsOn = false;
        unit.Transform.Position = new(1, 2, 0);
        _engine.Update();
        Assert.Empty(Taken());
        area.IsOn = true;
        _engine.Update();
        Assert.Equal(["area entered unit", "unit entered area"], Taken().Order());
        // Switching the area off with the unit inside tells no exit, yet switching it on above did
        // tell an entry.
        area.IsOn = false;
        _engine.Update();
        Assert.Empty(Taken());
    }

    [Fact]
    public void Solid_things_are_told_once_a_touch_with_place_and_speed()
    {
        var wall = Listen("wall", new Collider { Shape = Shape.Box(new(1, 4, 4)) });
        var unit = Listen("unit", new CapsuleMover { Radius = 0.3f, Height = 1.8f }, new(-2, 0, 0));
        Contact? contact = null;
        wall.Touched += told => contact = told;
        // The unit meets the wall after about 12 steps and pushes on for the rest. That is one
        // touch.
        for (var i = 0; i < 60; i++)
        {
            unit.Move(new(0.1f, 0, 0));
            _engine.Update();
        }
        Assert.Equal(["unit touched wall", "wall touched unit"], Taken().Order());
        Assert.Same(unit, contact!.Value.Other);
        // The wall is 1 wide, so its near face is at -0.5. The normal given to the wall points
        // from the unit towards it. At 60 frames a second, steps of 0.1 make a speed of 6.
        Assert.Equal(-0.5f, contact.Value.Point.X, 2);
        Assert.Equal(1, contact.Value.Normal.X, 2);
        Assert.InRange(contact.Value.Speed, 1, 7);

        // The unit touches the wall and leaves it again within one frame.
        unit.Transform.Position = new(-2, 0, 0);
        _engine.Update();
        // Throws away whatever the jump back has told, so that only the next two moves count.
        Taken();
        unit.Move(new(3, 0, 0));
        unit.Move(new(-1, 0, 0));
        _engine.Update();
        Assert.Equal(["unit touched wall", "wall touched unit"], Taken().Order());
    }

    [Fact]
    public void Layers_parts_and_pairs_that_do_not_meet_feel_nothing()
    {
        var area = Listen("area", new Collider { Shape = Shape.Sphere(2), IsTrigger = true });
        var unit = Listen("unit", new CapsuleMover { Radius = 0.3f, Height = 1.8f });
        unit.SceneObject.Layer = Layer.Named("Unit");
        // A second collider on the same object. It overlaps both the unit and the area, but
        // neither its own object nor another trigger may set it off.
        var own = unit.Add(new Collider { Shape = Shape.Sphere(1), IsTrigger = true });
        own.Entered += other => _told.Add($"own entered {other.SceneObject.Name}");
        Current.Physics.LetMeet(area.SceneObject.Layer, unit.SceneObject.Layer, false);
        _engine.Update(5); // until all rest
        Assert.Empty(Taken());

        Current.Physics.LetMeet(area.SceneObject.Layer, unit.SceneObject.Layer, true);
        // The layers may meet again, but this one pair may not. Each of the three switches has to
        // be enough to keep things silent, and only with all of them open do the events come.
        Current.Physics.LetMeet(area, unit, false);
        _engine.Update(5); // until all rest
        Assert.Empty(Taken());
        Current.Physics.LetMeet(area, unit, true);
        unit.DetectsCollisions = false;
        _engine.Update(5); // until all rest
        Assert.Empty(Taken());
        unit.DetectsCollisions = true;
        _engine.Update();
        Assert.Equal(["area entered unit", "unit entered area"], Taken());
    }

    [Fact]
    public void A_listener_may_destroy_whom_it_met()
    {
        var area = Listen("area", new Collider { Shape = Shape.Sphere(2), IsTrigger = true });
        // Runs after the listener added in `Listen`, so the entry is noted before the other is
        // destroyed. The destroyed side tells nothing, and the second unit must still be told
        // without an error in the log.
        area.Entered += other => other.SceneObject.DestroyNow();
        Listen("one", new CapsuleMover { Radius = 0.3f, Height = 1 }, new(1, 0, 0));
        Listen("other", new CapsuleMover { Radius = 0.3f, Height = 1 }, new(-1, 0, 0));
        _engine.Update(2);
        Assert.Equal(["area entered one", "area entered other"], Taken());
        Assert.Empty(_engine.Lines);
    }

    private T Listen<T>(string name, T collider, Vector3 place = default)
        where T : Collider
    {
        // Sets the place before the collider is added, so it starts out where it belongs and does
        // not first appear at the origin.
        new SceneObject(name) { Transform = { Position = place } }.Add(collider);
        collider.Entered += other => _told.Add($"{name} entered {other.SceneObject.Name}");
        collider.Exited += other => _told.Add($"{name} exited {other.SceneObject.Name}");
        collider.Touched += contact => _told.Add($"{name} touched {contact.Other.SceneObject.Name}");
        return collider;
    }

    private string[] Taken()
    {
        // Copies before clearing, as the caller keeps the array.
        string[] told = [.. _told];
        _told.Clear();
        return told;
    }
}
