using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// From its sign to its reward, with a restart in the middle.
public sealed class Puzzles : IDisposable
{
    private readonly MemoryValues _values = new();
    private RunningGame _game;
    private Courier _courier;

    public Puzzles()
    {
        _game = new RunningGame(_values) { Mission = "ViewFromAbove" }.UntilPlay();
        _courier = new(_game) { IsLearnt = true };
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Light_finds_its_way_through_glasses_that_were_turned()
    {
        Turn("Mirror1", 2);
        Restart();
        Turn("Mirror1", 3);
        Turn("Mirror2", 2);
        Turn("Mirror3", 6); // one too many, and back
        WaitForReward("GlassCourt");

        void Turn(string mirror, int notches)
        {
            Approach(mirror, 1.6f);
            for (var i = 0; i < notches; i++)
            {
                _game.Player.Press("Interaction");
                _game.Update(40);
            }
        }
    }

    [Fact]
    public void Fireflies_follow_a_wand_to_their_lantern_by_night()
    {
        Begin();
        _courier.WaitFor(
            "They follow",
            () => Swarm() is { } swarm && Vector3.Distance(swarm.Position, _courier.Position) < 3,
            20,
            () => _courier.Steer(Thing("FireflyPond/Swarm").Position)
        );
        Restart();
        Begin();
        _courier.WaitFor(
            "They are home",
            () => IsSolved("FireflyPond"),
            60,
            () =>
                _courier.Steer(
                    Swarm() is { } swarm && Vector3.Distance(swarm.Position, _courier.Position) < 4
                        ? Thing("FireflyPond/Lantern").Position
                        : Thing("FireflyPond/Swarm").Position
                )
        );
        WaitForReward("FireflyPond");

        void Begin()
        {
            Send("WizardMain");
            _game.Services.Get<ISignalObserver>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(12)));
            _courier.Appear(Thing("FireflyPond/Sign").Position + Vector3.Up);
            _game.Update(120);
            Assert.Null(Swarm());
            _game.Services.Get<ISignalObserver>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(23)));
        }

        Transform? Swarm() => Scenes.Find<Fireflies>()?.Transform;
    }

    [Fact]
    public void The_lost_head_is_carried_back_to_its_statue()
    {
        var lies = Head().Position;
        _courier.Appear(Thing("LostHead/Sign").Position);
        _courier.WaitFor(
            "Only a wand lifts it",
            () => Vector3.Distance(Head().Position, _courier.Position) < 3,
            20,
            () => _courier.Steer(Head().Position)
        );
        Assert.Equal(lies, Head().Position);
        Send("WizardMain");
        _courier.WaitFor(
            "It floats",
            () => Vector3.Distance(Head().Position, lies) > 2,
            20,
            () => _courier.Steer(Thing("LostHead/Sign").Position)
        );
        // Another day begins where the last one ended: here, with the wand in hand, it would rise at once.
        _courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
        _game.Update(120);
        Restart();
        Send("WizardMain");
        Assert.True(Vector3.Distance(lies, Head().Position) < 0.1f);
        _courier.Appear(lies + Vector3.Right * 3);
        _courier.WaitFor("It is home", () => IsSolved("LostHead"), 40, () => _courier.Steer(Thing("LostHead/Neck").Position));
        WaitForReward("LostHead");

        Transform Head() => Thing("LostHead/Head");
    }

    [Fact]
    public void Seven_bowls_burn_at_once_for_who_runs_up_the_stairs()
    {
        var bowls = Scenes.FindAll<LightCandlesPuzzleController>().Single().CandleSet;
        var threads = Thing("CandleStairs/OldThreads");
        Assert.InRange(RunAtShrine(), 0, 1);
        _courier.Appear(bowls[0].Transform.Position + new Vector3(0, 0, 4));
        foreach (var bowl in bowls)
            _courier.WaitFor(
                $"{bowl.SceneObject.Name} burns",
                () => bowl.IsLightOn || IsSolved("CandleStairs"),
                9,
                () => _courier.Steer(bowl.Transform.Position)
            );
        Assert.True(IsSolved("CandleStairs"));
        _courier.TakeReward();
        _courier.WaitFor("The threads are burnt", () => Scenes.Find<BurningWebController>()!.Webs.All(entry => !entry.Web.IsActive));
        Assert.True(RunAtShrine() < -0.5f);

        // Metres that are left to the threads.
        float RunAtShrine()
        {
            _courier.Appear(threads.Position + threads.Forward * 3);
            _game.Services.Get<ICameraTurner>().TurnCameraAsync(_courier.Position, -threads.Forward).Forget();
            _game.Update(60);
            _game.Player.Move(new(0, 1));
            _game.Update(45);
            _game.Player.Move(Vector2.Zero);
            return Vector3.Dot(_courier.Position - threads.Position, threads.Forward);
        }
    }

    [Fact]
    public void The_wheel_brings_up_what_glows_under_the_pier()
    {
        Approach("PierEnd/Use", 0.8f);
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.False(IsSolved("PierEnd"));
        Restart();
        Approach("PierEnd/Use", 0.8f);
        _game.Player.Press("Interaction");
        WaitForReward("PierEnd");
    }

    private static Transform Thing(string path) =>
        Scenes
            .FindAll<StandsAt>()
            .Select(place => place.Transform)
            .Select(place =>
                path.StartsWith(place.SceneObject.Name + "/")
                    ? place.FindRecursive(path[(path.IndexOf('/') + 1)..])
                    : place.FindRecursive(path)
            )
            .First(found => found is not null)!;

    private bool IsSolved(string puzzle) => _game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new(puzzle));

    private void Send(string hero)
    {
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new(hero), 1)]);
        _game.Services.Get<IEquipmentService>().TryAddEquipment(new("Wand_Pointer"), equipImmediately: true);
        _game.Services.Get<IHeroesSquadService>().TryAddMember(new(hero));
        _game.Services.Get<IHeroesSquadService>().TrySelectMember(new(hero));
        _game.Update(60);
    }

    private void Approach(string thing, float distance)
    {
        var to = Thing(thing).Position;
        _courier.Appear(to + new Vector3(distance, 0, 0));
        _game.Update(30);
    }

    private void Restart()
    {
        _game.Dispose();
        _game = new RunningGame(_values).UntilPlay();
        _courier = new(_game) { IsLearnt = true };
    }

    /// A chest that yawns, worth the way; and whoever comes back finds it solved.
    private void WaitForReward(string puzzle)
    {
        _courier.WaitFor($"{puzzle} is solved", () => IsSolved(puzzle), 20);
        _game.Update(60);
        var chest = Scenes.FindAll<WizardsChestLootbox>().MinBy(chest => Vector3.Distance(chest.Transform.Position, _courier.Position))!;
        Assert.Equal(400, Assert.IsType<Cash>(Assert.IsType<ResourceContent>(chest.RewardContent).Resource).Amount);
        var cash = _game.State.Inventory.Cash.Amount;
        _courier.Appear(chest.Transform.Position + chest.Transform.Forward * 1.2f);
        _courier.WaitFor(
            "The chest pays",
            () => _game.State.Inventory.Cash.Amount >= cash + 400,
            15,
            () =>
            {
                if (Clock.Frame % 30 == 0)
                    _game.Player.Press("Interaction");
            }
        );
        Restart();
        Assert.True(_game.Services.Get<IWorldPuzzleProvider>().TryGet(new(puzzle), out var solved) && solved.IsSolved);
        Assert.NoErrors(_game.Errors);
    }
}
