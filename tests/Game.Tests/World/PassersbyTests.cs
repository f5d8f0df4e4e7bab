using Art.City;
using Korrin.Tests.Start;

namespace Korrin.Tests.World;

/// Passers-by near the hero.
public sealed class PassersbyTests
{
    [Fact]
    public void Nobody_stands_in_whom_he_talks_to()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var otti = game.Services.Get<IQuestGiverProvider>().Get(new("OttisCounter")).Transform;
        hero.Body.Transform.Position = otti.Position + new Vector3(0, 0.1f, 0.05f);
        game.Update(30);
        Assert.InRange(Between(), 0.6f, 1);

        // She has no room to step back, because of her counter, so he steps aside.
        game.Services.Get<IConversationService>().ShowConversation(new("HandsFull"), otti).Forget();
        game.Update(90);
        Assert.InRange(Between(), 1.1f, 2);
        Assert.NoErrors(game.Errors);

        float Between() => (hero.Body.Position - otti.Position).Flat.Length();
    }

    [Fact]
    public void Whoever_finds_no_way_between_a_hero_and_a_wall_takes_the_other_side()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        game.Update(60);
        var beside = new Vector3(49.1f, 0.2f, 129.1f);
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = beside;
        game.Update(30);
        var kind = game.Services.Get<CityCrowdConfiguration>().Units[0];
        var stroll = new Pedestrian(new(People.Strider, beside + new Vector3(0.1f, 0, 5), MathF.PI, Pastime.Walk) { Way = 10 }, kind);
        Assert.True(game.Services.Get<ICityCrowdService>().TrySpawn(stroll, out var person));
        for (var i = 0; i < 60 * 14 && person.Position.Z > beside.Z - 2; i++)
            game.Update();
        Assert.True(person.Position.Z <= beside.Z - 2, $"still at {person.Position}");
    }

    /// Otherwise each of them would be made anew for every walk past the hero.
    [Fact]
    public void People_of_a_new_district_come_back_though_many_of_the_last_one_wait()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var pool = game.Services.Get<ICityCrowdPool>();
        var kinds = game.Services.Get<CityCrowdConfiguration>().Units;
        var place = game.Services.Get<IPlayerProvider>().Unit!.Body.Position + Vector3.Forward * 8;
        foreach (var person in Enumerable.Range(0, 45).Select(_ => pool.Retrieve(kinds[0], place)).ToArray())
            pool.Return(person);
        game.Update(2);
        var other = pool.Retrieve(kinds[^1], place);
        pool.Return(other);
        game.Update(2);
        Assert.Same(other, pool.Retrieve(kinds[^1], place));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void The_story_calls_nobody_away_from_a_talk()
    {
        using var game = new RunningGame { Mission = "AllHands" }.UntilPlay();
        var story = game.Services.Get<IMainQuestService>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var speaker = new SceneObject("Speaker");
        speaker.Transform.Position = hero.Body.Position + Vector3.Forward * 2;
        var talk = game.Services.Get<IConversationService>().ShowConversation(new("HandsFull"), speaker.Transform);
        hero.Body.Transform.Position = Places.Get(new("PostHall")).Position + new Vector3(0, 0.1f, 0);
        game.Update(60);
        Assert.Equal((false, false), (talk.IsCompleted, story.HasAcceptedMission()));

        for (var i = 0; i < 600 && !talk.IsCompleted; i++)
            game.Update();
        game.Update(60);
        Assert.Equal((true, true), (talk.IsCompleted, story.HasAcceptedMission()));
        Assert.NoErrors(game.Errors);
    }

    /// The cook speaks to a player who still hears the others out. Whoever waits for either talk goes on.
    [Fact]
    public void Two_talks_at_once_are_both_heard()
    {
        using var game = new RunningGame { Mission = "AllHands" }.UntilPlay();
        var talks = game.Services.Get<IConversationService>();
        var first = talks.ShowConversation(new("HandsFull"), new SceneObject("First").Transform);
        game.Update(60);
        var second = talks.ShowConversation(new("Biscuits"), new SceneObject("Second").Transform);
        for (var i = 0; i < 1200 && !(first.IsCompleted && second.IsCompleted); i++)
            game.Update();
        Assert.True(first is { IsCompletedSuccessfully: true, Result: true }, "The first");
        Assert.True(second is { IsCompletedSuccessfully: true, Result: true }, "The second");
    }

    [Fact]
    public void People_greet_a_hero_complain_when_run_into_and_run_from_enemies()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        game.Update(60);
        var services = game.Services;
        var crowd = game.Services.Get<ICityCrowdService>();
        var hero = services.Get<IPlayerProvider>().Unit!;
        var place = Places.Get(new("PaperclipPlaza")).Position;
        hero.Body.Transform.Position = place + new Vector3(0, 0.2f, -12);
        game.Update(30);

        var kind = services.Get<CityCrowdConfiguration>().Units[0];
        var painted = new Pedestrian(new(People.Strider, place, MathF.PI, Pastime.Stand), kind);
        Assert.True(crowd.TrySpawn(painted, out var person));
        game.Update(60);
        Assert.True(person.IsThere);
        Assert.Equal(nameof(CityCrowdUnitPointReachedState), person.DebugState);
        Assert.Contains(person.Unit, hero.CombatManager.Neutrals);

        // Passers-by don't stand in one place for ever.
        Assert.True(WaitFor(nameof(CityCrowdUnitLoiterState), 50));
        Assert.True(WaitFor(nameof(CityCrowdUnitPointReachedState), 30));
        Assert.InRange(Vector3.Distance(person.Position, place), 0, 0.6f);

        hero.Body.Transform.Position = place + new Vector3(0, 0.2f, -4);
        Assert.True(WaitFor(nameof(CityCrowdUnitGreetingState), 1));
        game.Update(60 * 5);

        // A hero who only stands in the way does not count as running into somebody, however fast he could run.
        hero.State.MoveSpeed = 9;
        hero.Body.Transform.Position = person.Position + new Vector3(0, 0, 0.4f);
        Assert.False(WaitFor(nameof(CityCrowdUnitPlayerCollisionState), 1));
        for (var i = 0; i < 240 && person.DebugState != nameof(CityCrowdUnitPlayerCollisionState); i++)
        {
            hero.Body.Transform.Position += (person.Position - hero.Body.Position).Flat.Normalized * 0.05f;
            game.Update();
        }
        Assert.Equal(nameof(CityCrowdUnitPlayerCollisionState), person.DebugState);

        // A clerk comes from one side, so the passer-by must flee to the other, around the barrel there.
        game.Update(120);
        hero.Body.Transform.Position = place + new Vector3(0, 0.2f, -12);
        var from = person.Position;
        var barrel = Assets.Load<SceneObject>("World/Barrel").Copy();
        barrel.Transform.Position = from + new Vector3(-3, 0, 0.3f);
        barrel.IsActive = true;
        var clerk = services
            .Get<IUnitFactory>()
            .SpawnEnemy(services.Get<IUnitsDatabase>().Get(new("Clerk")), from + Vector3.Right * 4, Quaternion.Identity);
        clerk.IsActive = true;
        Assert.True(WaitFor(nameof(CityCrowdUnitPanicState), 1));
        var (nearest, farthest) = (float.MaxValue, 0f);
        for (var i = 0; i < 60 * 4; i++)
        {
            game.Update();
            nearest = Math.Min(nearest, Vector3.Distance(person.Position, barrel.Transform.Position));
            farthest = Math.Max(farthest, from.X - person.Position.X);
        }
        Assert.True(nearest > 0.6f, $"{nearest} m from the barrel");
        Assert.True(farthest > 4, $"{farthest} m from {from}");

        // When the detailed figure is removed, the simple one continues at the same place.
        var last = person.Position;
        crowd.Remove(person);
        Assert.Null(painted.Double);
        Assert.InRange(Vector3.Distance(painted.Position, last), 0, 0.1f);
        Assert.NoErrors(game.Errors);

        bool WaitFor(string state, int seconds)
        {
            for (var i = 0; i < seconds * 60 && person!.DebugState != state; i++)
                game.Update();
            return person!.DebugState == state;
        }
    }

    [Fact]
    public void Some_are_out_only_while_their_condition_holds()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var crowd = game.Services.Get<CityCrowdConfiguration>();
        var conditions = new Moored();
        using var neighbours = new Neighbours(crowd.Units, conditions);
        Assert.DoesNotContain("StewardAshore", Met());

        conditions.IsPassed = true;
        game.Update(120);
        neighbours.Tick();
        Assert.Contains("StewardAshore", Met());

        HashSet<string> Met() =>
            [
                .. Enumerable
                    .Range(0, 40)
                    .Select(step => Places.Get(new("PaperclipPlaza")).Position + Vector3.Right * step)
                    .Select(place => neighbours.Find(new(People.Strider, place, 0, Pastime.Walk))!.Skin.Template!.Name),
            ];
    }

    private sealed class Moored : Missions.IConditionFactory, Missions.ICondition
    {
        public event Action<bool>? OnChangeState;
        public bool IsPassed
        {
            get;
            set
            {
                field = value;
                OnChangeState?.Invoke(value);
            }
        }

        public Missions.ICondition Create(Missions.IConditionConfig conditionConfig) => this;

        public void Dispose() { }
    }

    [Fact]
    public void Whoever_is_lifted_comes_down_unhurt_and_leaves()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        game.Update(60);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var place = Places.Get(new("PaperclipPlaza")).Position;
        hero.Body.Transform.Position = place + new Vector3(0, 0.2f, -8);
        game.Update(30);
        var kind = game.Services.Get<CityCrowdConfiguration>().Units[1];
        Assert.True(
            game.Services.Get<ICityCrowdService>()
                .TrySpawn(new Pedestrian(new(People.Strider, place, 0, Pastime.Stand), kind), out var person)
        );
        game.Update(60);

        var damage = ProvingGround.LabHits.Hit(50);
        damage.Reactions.Reactions.Add(
            new LaunchUpReactionData
            {
                HitInfo = new("LaunchUp", 1),
                Duration = 1,
                MoveUpDuration = 0.4f,
                HeightOffset = 3,
                HeightCurveData = new() { Curve = Curve.Line(0, 0, 1, 1), ValueScaler = 3 },
            }
        );
        damage.Reactions.Reactions.Add(new FallDownReactionData());
        List<CombatMessageData> told = [];
        game.Services.Get<ICombatMessagesReceiver>().OnMessageReceived += told.Add;
        hero.CombatManager.SendDamage(damage, [person.Unit]);
        var highest = 0f;
        for (var i = 0; i < 60 * 6; i++)
        {
            game.Update();
            highest = Math.Max(highest, person.Position.Y - place.Y);
        }
        Assert.InRange(highest, 1.5f, 5);
        Assert.InRange(person.Position.Y - place.Y, -0.3f, 0.3f);
        Assert.Equal(1, person.Unit.Health.Normalize);
        Assert.Empty(told);
        Assert.True(Vector3.Distance(person.Position, place) > 3, $"still at {person.Position}, {person.DebugState}");
        Assert.NoErrors(game.Errors);
    }
}
