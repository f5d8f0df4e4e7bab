using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// All nine puzzles, from the street beside them to their reward, on foot and with the player's buttons. Some have a restart in the middle.
public sealed class Puzzles : IDisposable
{
    private readonly MemoryValues _values = new();
    private RunningGame _game;
    private Courier _courier;

    /// The player's cash at the moment when the puzzle was solved.
    private long _cash;

    public Puzzles()
    {
        _game = new RunningGame(_values) { Mission = "ViewFromAbove" }.UntilPlay();
        _courier = new(_game) { IsLearnt = true };
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Light_finds_its_way_through_glasses_that_were_turned()
    {
        BeginAt("GlassCourt");
        Turn("Mirror1", 1);
        Restart();
        Turn("Mirror1", 2);
        Turn("Mirror2", 1);
        Turn("Mirror3", 2);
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
        // A wizard who takes it into the air, where another hero replaces him, leaves it on land.
        _game.Player.Press("WebSwing");
        _game.Update(30);
        _game.Player.Press("Jump", 4);
        _game.Update(240);
        Assert.True(Head().Position.Y > lies.Y + 10, $"{Head().Position}");
        var squad = _game.Services.Get<IHeroesSquadService>();
        squad.TrySelectMember(squad.Members[0].CharacterId);
        _game.Update(10);
        Assert.InRange(Head().Position.Y, lies.Y, lies.Y + 6);

        // The game continues at the place where it was left. Close to the head, with the wand in hand, the head would rise at once.
        _courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
        _game.Update(120);
        Restart();
        Send("WizardMain");
        Assert.True(Vector3.Distance(lies, Head().Position) < 0.1f);
        _courier.Appear(lies + Vector3.Right * 3);
        _courier.WaitFor("It is home", () => IsSolved("LostHead"), 40, () => _courier.Steer(Thing("LostHead/Neck").Position));
        var seen = Graphics.MainCamera!.ToView(Head().Position + Vector3.Up);
        Assert.True(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"The head is at {seen} in the picture.");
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

        // Returns the distance to the threads that is left, in metres.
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
        BeginAt("PierEnd");
        Approach("PierEnd/Use", 0.8f);
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.False(IsSolved("PierEnd"));
        Restart();
        Approach("PierEnd/Use", 0.8f);
        _game.Player.Press("Interaction");
        _courier.WaitFor("The chest is up", () => IsSolved("PierEnd"), 20);
        WaitForCash();
    }

    [Fact]
    public void The_tune_leads_up_the_keys_and_over_the_roof()
    {
        BeginAt("Bandstand");
        Approach("BandstandNotes/Fork", 1.8f);
        _courier.Use();
        _game.Services.Get<IWorldPuzzleProvider>().TryGet(new("BandstandNotes"), out var tune);
        var highest = 0f;
        _courier.WaitFor(
            "The whole tune",
            () => IsSolved("BandstandNotes"),
            50,
            () =>
            {
                highest = MathF.Max(highest, _courier.Position.Y);
                _courier.Steer(tune!.FindNext(_courier.Position));
            }
        );
        Assert.True(highest > 6, $"{highest}");
        WaitForCash();
    }

    [Fact]
    public void Five_salt_roses_break_under_blows()
    {
        BeginAt("RivetRow");
        _game.Services.Get<IWorldPuzzleProvider>().TryGet(new("SaltRoses"), out var roses);
        _courier.WaitFor(
            "All roses are broken",
            () => IsSolved("SaltRoses"),
            60,
            () =>
            {
                var rose = roses!.FindNext(_courier.Position);
                _courier.Steer(rose);
                if (Clock.Frame % 20 == 0 && Vector3.Distance(rose, _courier.Position) < 3)
                    _game.Player.Press("Attack");
            }
        );
        WaitForCash();
    }

    [Fact]
    public void Who_walks_across_the_lawn_and_listens_finds_the_place_where_all_stones_hum()
    {
        BeginAt("CompassLawn");
        var middle = Thing("CompassLawn/Compass").Position;
        var stars = Enumerable.Range(1, 4).Select(stone => Thing($"CompassLawn/Stone{stone}/Star").SceneObject).ToArray();
        var way = new Queue<Vector3>();
        for (var x = -10; x <= 10; x += 5) // up and down the lawn
        {
            way.Enqueue(middle + new Vector3(x, 0, x % 10 == 0 ? -10 : 10));
            way.Enqueue(middle + new Vector3(x, 0, x % 10 == 0 ? 10 : -10));
        }
        _courier.WaitFor(
            "All stones hum",
            () => IsSolved("CompassLawn"),
            60,
            () =>
            {
                if (stars.All(star => star.IsActive))
                    _game.Player.Move(Vector2.Zero);
                else if (Vector3.Distance(way.Peek().Flat, _courier.Position.Flat) < 1.5f)
                    way.Dequeue();
                else
                    _courier.Steer(way.Peek());
            }
        );
        WaitForCash();
    }

    [Fact]
    public void Carps_give_thanks_for_bread()
    {
        BeginAt("CarpPond");
        Approach("CarpPond/Use", 2);
        _courier.Use();
        _courier.WaitFor("The carp are fed", () => IsSolved("CarpPond"), 20);
        WaitForCash();
    }

    /// Comes to the place, and beats the gang that may wait there: after that it is quiet for some minutes.
    private void BeginAt(string place)
    {
        const float earshot = 45; // metres
        _courier.Appear(Places.Get(new(place)).Position);
        _game.Update(150);
        var enemies = _game.Services.Get<IActiveEnemyProvider>();
        _courier.Fight(
            "The street is quiet",
            () =>
                enemies.AliveEnemies.All(enemy =>
                    Courier.IsOfTheStreet(enemy) || Vector3.Distance(enemy.Body.Position, _courier.Position) > earshot
                ),
            90
        );
        _game.Update(120);
        _game.Services.Get<IWorldPuzzleProgressService>().OnPuzzleComplete += _ => _cash = _game.State.Inventory.Cash.Amount;
    }

    private void WaitForCash()
    {
        _courier.WaitFor(
            "It pays",
            () => _game.State.Inventory.Cash.Amount >= _cash + 100,
            15,
            () =>
            {
                if (Scenes.Find<RewardEmitterController>() is { } reward)
                    _courier.Steer(reward.View.Position);
            }
        );
        Assert.NoErrors(_game.Errors);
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
        _courier.RunTo(Thing(thing).Position, distance, 40);
        _game.Update(30);
    }

    private void Restart()
    {
        _game.Dispose();
        _game = new RunningGame(_values).UntilPlay();
        _courier = new(_game) { IsLearnt = true };
    }

    /// The reward must be a chest that opens, with enough cash. After a restart the puzzle must still be solved.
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
