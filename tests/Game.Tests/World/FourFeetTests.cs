using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class FourFeetTests
{
    private const int Second = 60;

    [Fact]
    public void A_shy_newt_becomes_a_friend_a_fighter_and_a_mount()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var pets = game.Services.Get<IPetCollectionService>();
        var quests = game.Services.Get<IQuestChainsProgressService>();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        var places = game.Services.Get<IPetPositionProviderStorage>();
        var pen = Places.Get(new("ThePen")).Position;

        player.Body.Transform.Position = pen + Vector3.Up;
        Take();
        Assert.False(quests.IsMissionComplete(new("ItGlows")));
        var newt = pets.Capture(new("Lampnewt"));
        Wait(() => quests.IsMissionComplete(new("ItGlows")), 20);

        Take();
        Assert.True(IsMarked(), "The trough's mark is not the story's.");
        Feed(3);
        Wait(() => quests.IsMissionComplete(new("SecondHelping")), 20);

        Take();
        Feed(9);
        player.Body.Transform.Position = pen + Vector3.Up;
        Wait(() => enemies.AliveEnemies.Any(enemy => Vector3.Distance(enemy.Body.Position, pen) < 30), 10);
        Wait(
            () =>
            {
                var isSafe = true;
                foreach (
                    var enemy in enemies
                        .AliveEnemies.Where(enemy => enemy.Health.Normalize > 0 && Vector3.Distance(enemy.Body.Position, pen) < 40)
                        .ToArray()
                )
                {
                    enemy.Health.Normalize = 0;
                    enemy.DeathHandler.Death();
                    isSafe = false;
                }
                if (isSafe && places.TryGetPenPet(new("Lampnewt"), out var stall))
                    player.Body.Transform.Position = stall.Position + new Vector3(2, 1, 2);
                return quests.IsMissionComplete(new("GrowingPains"));
            },
            40
        );

        Take();
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new("WizardMain"));
        game.Update(2 * Second);
        var rider = game.Services.Get<IPlayerProvider>().Unit!.State;
        rider.SetSelectedMount(new("Lampnewt"));
        game.Update(30 * Second);
        Assert.False(IsMarked(), "Nothing leads a rider to the empty stall.");
        rider.SetSelectedMount(null);
        game.Update(2 * Second);
        Assert.True(IsMarked());
        rider.SetSelectedMount(new("Lampnewt"));
        game.Update(45 * Second);
        Assert.False(quests.IsMissionComplete(new("NotAHorse")), "Getting off begins again.");
        game.Update(40 * Second);
        Assert.False(quests.IsChainComplete(new("FourFeet")), "Nobody brings the rider back to Tansy.");
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = pen + Vector3.Up;
        Wait(() => quests.IsChainComplete(new("FourFeet")), 40);
        game.Update(Second);
        Assert.True(places.TryGetClosestWildPet(new("Gullhare"), pen, out _));
        Assert.NoErrors(game.Errors);

        bool IsMarked() =>
            game
                .Services.Get<IPointsOfInterestStorage>()
                .GetAll()
                .Any(point => point is MissionPointOfInterest { Look: IndicatorType.SideReachPoint });

        void Take()
        {
            game.Update(4 * Second); // whoever has just finished something looks round first
            TakeReward();
            game.Services.Get<ITriggerService>().Trigger(new MissionChainId("FourFeet"));
            Wait(() => quests.IsChainAccepted(new("FourFeet")), 5);
            game.Update(Second);
        }

        void Feed(int meals)
        {
            for (var meal = 0; meal < meals; meal++)
            {
                while (newt.IsUpgrading)
                    pets.SpeedUpUpgrade(newt.InstanceId);
                pets.TryCare(newt.InstanceId);
            }
            while (newt.IsUpgrading)
                pets.SpeedUpUpgrade(newt.InstanceId);
        }

        // The reward appears after a short while, and the game is paused until it is taken.
        static void TakeReward() => Scenes.Find<ClaimCashScreenView>()?.Find<Button>(In.AllChildren)?.Click();

        void Wait(Func<bool> isDone, int seconds)
        {
            for (var i = 0; i < seconds * 4 && !isDone(); i++)
            {
                game.Update(Second / 4);
                TakeReward();
            }
            Assert.True(isDone(), $"Still waiting after {seconds} seconds.\n{string.Join("\n", game.Errors)}");
        }
    }

    [Theory, InlineData("Lampnewt"), InlineData("Gullhare")]
    public void Whoever_rides_casts_from_the_saddle_and_has_it_splash(string pet)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var services = game.Services;
        var rider = Mount(game, pet);
        var mount = rider.State.Mount!;

        var brain = services.Get<IBotsBrainFactory>().Create();
        services.Get<IBotsBrainProvider>().Add(brain);
        var clerk = services
            .Get<IUnitFactory>()
            .SpawnEnemy(
                services.Get<IUnitsDatabase>().Get(new("Clerk")),
                rider.Body.Position + rider.Body.Forward * 3,
                Quaternion.Identity,
                brain.Id
            );
        clerk.IsActive = true;
        game.Update(2);

        foreach (var button in (string[])["Attack", "Web"])
        {
            clerk.Health.Normalize = 1;
            game.Player.Press(button);
            for (var i = 0; i < 2 * Second; i++)
            {
                game.Update();
                Assert.Same(mount, rider.State.Mount);
            }
            Assert.True(clerk.Health.Normalize < 1, button);
        }
        Assert.True(Vector3.Dot(rider.Body.Forward, mount.Transform.Forward) > 0.99f);

        // These buttons now control the mount.
        game.Player.Press("Evade");
        game.Player.Press("Jump");
        game.Update(Second / 4);
        Assert.False(rider.CombatManager.ActiveSkills!.HasRunningSkill);
        Assert.Same(mount, rider.State.Mount);
        Assert.NoErrors(game.Errors);
    }

    [Theory, InlineData("Lampnewt", 0), InlineData("Gullhare", 20)]
    public void Who_falls_in_the_saddle_gets_up_on_the_ground(string pet, float height)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var rider = Mount(game, pet);
        rider.State.Mount!.Transform.Position += Vector3.Up * height;
        game.Player.Hold(Key.Space);
        game.Update(Second);
        game.Player.ReleaseAll();
        rider.DeathHandler.ForceDeath();
        game.Update(4 * Second);
        var risen = game.Services.Get<IPlayerProvider>().Unit!;
        Assert.Equal((1, true, null), (risen.Health.Normalize, risen.State.IsOnGround, risen.State.Mount));
        Assert.NoErrors(game.Errors);
    }

    [Theory, InlineData(0), InlineData(4)]
    public void Riders_get_off_to_talk(float height)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var rider = Mount(game, "Gullhare");
        var speaker = new SceneObject("Speaker").Transform;
        speaker.Position = rider.State.Mount!.Transform.Position + rider.Body.Forward * 3;
        rider.State.Mount.Transform.Position += Vector3.Up * height;
        var talk = game.Services.Get<IConversationService>().ShowConversation(new("Biscuits"), speaker);
        game.Update(Second);
        Assert.Equal((null, null), (rider.State.Mount, rider.Body.Transform.Parent));
        Assert.True(rider.State.IsOnGround);
        Assert.InRange(Vector3.Distance(rider.Body.Position, speaker.Position), 1, 4.5f);
        for (var i = 0; i < 60 && !talk.IsCompleted; i++)
            game.Update(Second);
        Assert.True(talk.IsCompletedSuccessfully);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Who_is_taken_out_of_the_saddle_rides_no_longer()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var rider = Mount(game, "Lampnewt");
        var place = rider.Body.Transform.Position += rider.Body.Forward * 3;
        game.Update(Second / 4);
        Assert.Equal((null, null), (rider.State.Mount, rider.Body.Transform.Parent));
        Assert.InRange(Vector3.Distance(rider.Body.Position.Flat, place.Flat), 0, 0.5f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_wades_is_left_alone_and_who_goes_too_far_out_is_fished_out(bool rides)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var hero = Mount(game, "Lampnewt");
        var (land, near, sea) = FindShore();
        Put(land);
        if (!rides)
            hero.State.SetSelectedMount(null);
        game.Update(Second);

        Put(near);
        game.Update(3 * Second);
        Assert.Equal(rides, hero.State.Mount is not null);
        Assert.InRange(Vector3.Distance(hero.Body.Position, near), 0, 2);

        Put(sea);
        game.Update(Second / 3);
        Assert.InRange(Vector3.Distance(hero.Body.Position, sea), 0, 2);
        game.Update(3 * Second);
        Assert.Null(hero.State.Mount);
        Assert.InRange(Vector3.Distance(hero.Body.Position, land), 0, 2);

        void Put(Vector3 at) => (hero.State.Mount?.Transform ?? hero.Body.Transform).Position = at + Vector3.Up * 0.2f;
    }

    [Fact]
    public void Who_flies_over_a_bridge_and_falls_into_the_sea_is_not_put_on_its_edge()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var edge = new Vector3(-260.4f, 8.5f, 545.9f); // of the railway, outside of its railing
        Assert.Equal("House", GroundAt(edge).SceneObject.Name);
        var sea = edge + new Vector3(-20, -8, 0);
        Assert.Equal("Seabed", GroundAt(sea).SceneObject.Name);

        hero.Body.Transform.Position = edge + Vector3.Up * 12;
        game.Update(Second / 3);
        Assert.False(hero.State.IsOnGround);
        hero.Body.Transform.Position = sea;
        game.Update(4 * Second);
        Assert.Equal("Floor", GroundAt(hero.Body.Position).SceneObject.Tag);
        Assert.NotEqual("Seabed", GroundAt(hero.Body.Position).SceneObject.Name);

        static Collider GroundAt(Vector3 at) =>
            Ground.TryFind(at, 1, 30, out var ground) ? ground.Collider! : throw new InvalidOperationException();
    }

    /// Three places in a row: land, shallow water and deep water.
    private static (Vector3 Land, Vector3 Near, Vector3 Sea) FindShore()
    {
        var beach = Places.Get(new("PierEnd")).Position;
        for (var far = 10; far < 400; far += 5)
        for (var side = 0; side < 360; side += 15)
        {
            var way = Vector3.Forward.Turned(side);
            if (
                GroundAt(beach + way * far) is { IsSea: false } land
                && GroundAt(beach + way * (far + 9)) is { IsSea: true } near
                && GroundAt(beach + way * (far + 25)) is { IsSea: true }
                && GroundAt(beach + way * (far + 30)) is { IsSea: true } sea
            )
                return (land.Point, near.Point, sea.Point);
        }
        throw new InvalidOperationException("No shore.");

        static (Vector3 Point, bool IsSea)? GroundAt(Vector3 at) =>
            Physics.Cast(new(at with { Y = 30 }, Vector3.Down), 50, Layers.Of("stage", "Environment"), out var hit)
            && hit.Normal.Y > 0.95f
            && hit.Point.Y < 3
                ? (hit.Point, hit.Collider!.SceneObject.Name == "Seabed")
                : null;
    }

    private static IUnit Mount(RunningGame game, string pet)
    {
        var services = game.Services;
        services.Get<IContentService>().ApplyContent([new CharacterContent(new("WizardMain"), 1)]);
        services.Get<IHeroesSquadService>().TryAddMember(new("WizardMain"));
        services.Get<IHeroesSquadService>().TrySelectMember(new("WizardMain"));
        game.Update(Second);
        var rider = services.Get<IPlayerProvider>().Unit!;
        rider.Body.Transform.Position = new(89.4f, 0.3f, -253);
        game.Update(Second);
        rider.State.SetSelectedMount(new(pet));
        game.Update(Second);
        Assert.NotNull(rider.State.Mount);
        return rider;
    }
}
