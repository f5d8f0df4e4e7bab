namespace Engine.Tests;

public sealed class SceneLifeTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _told = [];

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Hooks_run_in_order()
    {
        var thing = new SceneObject("thing") { IsActive = false };
        thing.Add(new Teller(_told));
        Assert.Empty(_told);

        thing.IsActive = true;
        Assert.Equal(["Created", "Enabled"], Taken());
        _engine.Update();
        Assert.Equal(["Started", "FixedStep", "Frame", "LateFrame"], Taken());

        thing.IsActive = false;
        thing.IsActive = true;
        Assert.Equal(["Disabled", "Enabled"], Taken());

        thing.Destroy();
        Assert.True(thing.IsAlive);
        Assert.Empty(_told);
        _engine.Update();
        Assert.Equal(["FixedStep", "Frame", "LateFrame", "Disabled", "Gone"], Taken());
        Assert.False(thing.IsAlive);
    }

    [Fact]
    public void Who_has_no_frames_is_passed_over_and_keeps_its_place()
    {
        var leaver = new SceneObject("leaver").Add(new Dozer(_told, "leaver"));
        var one = new SceneObject("one").Add(new Dozer(_told, "one"));
        new SceneObject("other").Add(new Dozer(_told, "other"));

        one.Doze(true);
        leaver.SceneObject.DestroyNow();
        _engine.Update();
        Assert.Equal(["other"], Taken());

        one.Doze(false);
        _engine.Update();
        Assert.Equal(["one", "other"], Taken());
    }

    [Fact]
    public void Parents_are_created_before_children_and_all_before_any_is_enabled()
    {
        var parent = new SceneObject("parent") { IsActive = false };
        var child = new SceneObject("child", parent.Transform);
        child.Add(new Teller(_told, "child "));
        parent.Add(new Teller(_told, "parent "));

        parent.IsActive = true;

        Assert.Equal(["parent Created", "child Created", "parent Enabled", "child Enabled"], Taken());
    }

    [Fact]
    public void An_error_is_logged_with_its_owner_and_silences_nobody()
    {
        new SceneObject("bad").Add(new Faulty());
        new SceneObject("good").Add(new Teller(_told));
        _told.Clear();

        _engine.Update();

        Assert.Contains("Frame", _told);
        Assert.Equal("bad (Faulty): InvalidOperationException: broken", Assert.Single(_engine.Lines).Message);
    }

    [Fact]
    public void A_destroyed_child_leaves_at_once_and_wakes_nothing()
    {
        var parent = new SceneObject("parent") { IsActive = false };
        parent.Transform.Position = new(1, 2, 3);
        var child = new SceneObject("child", parent.Transform);
        child.Add(new Teller(_told));

        child.Destroy();

        Assert.Equal(0, parent.Transform.ChildCount);
        Assert.Equal(new(1, 2, 3), child.Transform.Position);
        _engine.Update();
        Assert.Equal(["Gone"], _told);
        Assert.True(child.Gone.IsCancellationRequested);
    }

    [Fact]
    public void Events_pass_over_the_gone_and_survive_errors()
    {
        var bell = new SceneObject("bell");
        var ear = new SceneObject("ear").Add(new Ear());
        foreach (var name in (string[])["one", "two"])
            ear.Listen(bell, () => _told.Add(name));
        bell.Deactivated += () => throw new InvalidOperationException("broken");
        bell.Deactivated += () => _told.Add("last");

        bell.IsActive = false;
        Assert.Equal(["one", "two", "last"], Taken());
        Assert.Single(_engine.Lines);

        ear.Detach();
        bell.IsActive = true;
        bell.IsActive = false;
        Assert.Equal(["last"], Taken());
    }

    [Fact]
    public void WhatIsTakenAwayWhileItsParentFallsAsleepIsDisabledToo()
    {
        var stage = new SceneObject("Stage");
        var door = new SceneObject("Door", stage.Transform);
        door.Add(new Teller(_told));
        stage.Add(new Leaver(door));
        Taken();

        stage.IsActive = false;

        Assert.Equal(["Disabled"], Taken());
    }

    private List<string> Taken()
    {
        var taken = _told.ToList();
        _told.Clear();
        return taken;
    }

    [Fact]
    public void Who_is_moved_while_its_parent_wakes_up_wakes_up_too()
    {
        var parent = new SceneObject("parent") { IsActive = false };
        var child = new SceneObject("child", parent.Transform);
        child.Add(new Teller(_told));
        parent.Add(new Last { WhenEnabled = () => child.Transform.AttachTo(null) });

        parent.IsActive = true;

        Assert.Equal(["Created", "Enabled"], Taken());
    }

    [Theory]
    [InlineData("destroyed")]
    [InlineData("detached")]
    [InlineData("moved")]
    public void Nothing_that_is_done_in_the_last_hook_calls_the_gone_again(string what)
    {
        var parent = new SceneObject("parent");
        var thing = new SceneObject("thing", parent.Transform);
        var last = thing.Add(new Last());
        thing.Add(new Teller(_told));
        last.WhenGone = () =>
        {
            _told.Add(what);
            if (what == "destroyed")
                parent.DestroyNow();
            else if (what == "detached")
                last.Detach();
            else
                thing.Transform.AttachTo(null);
        };
        _engine.Update();
        Taken();

        parent.DestroyNow();
        _engine.Update();

        Assert.Equal(["Disabled", what, "Gone"], Taken());
        Assert.DoesNotContain(thing, Current.Scenes.Active.Roots);
    }

    private sealed class Last : SceneComponent
    {
        public Action? WhenEnabled { get; init; }
        public Action? WhenGone { get; set; }

        protected override void OnEnabled() => WhenEnabled?.Invoke();

        protected override void OnGone() => WhenGone?.Invoke();
    }

    private sealed class Ear : SceneComponent
    {
        private int _heard;

        public void Listen(SceneObject to, Action hear) =>
            to.Deactivated += () =>
            {
                _heard++;
                hear();
            };
    }

    /// Deactivates another object as soon as it is disabled itself, as pools do.
    private sealed class Leaver(SceneObject thing) : SceneComponent
    {
        protected override void OnDisabled()
        {
            thing.IsActive = false;
            thing.Transform.AttachTo(null);
        }
    }

    private sealed class Dozer(List<string> told, string name) : SceneComponent
    {
        public void Doze(bool dozes) => HasFrames = !dozes;

        protected override void OnFrame() => told.Add(name);
    }

    private sealed class Faulty : SceneComponent
    {
        protected override void OnFrame() => throw new InvalidOperationException("broken");
    }

    private sealed class Teller(List<string> told, string name = "") : SceneComponent
    {
        protected override void OnCreated() => told.Add(name + "Created");

        protected override void OnEnabled() => told.Add(name + "Enabled");

        protected override void OnStarted() => told.Add(name + "Started");

        protected override void OnFixedStep() => told.Add(name + "FixedStep");

        protected override void OnFrame() => told.Add(name + "Frame");

        protected override void OnLateFrame() => told.Add(name + "LateFrame");

        protected override void OnDisabled() => told.Add(name + "Disabled");

        protected override void OnGone() => told.Add(name + "Gone");
    }
}
