using Art.City;
using Engine.UI;
using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class CampTests
{
    private static readonly CampSetId BranchOffices = new("BranchOffice");

    /// A second at 60 updates.
    private const int Second = 60;

    [Fact]
    public void A_camp_waits_for_whoever_left_and_pays_whoever_cleared_it()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var cleared = game.Services.Get<ICampMissionProgressService>().GetState(BranchOffices).MissionCompletionCounters;
        var player = game.Services.Get<IPlayerProvider>();
        var place = Places.Get(new("BranchOffice1")).Position;
        var deeds = game.State.InternalStats.ActivityAmount;
        var far = player.Unit!.Body.Position;
        game.Update(2 * Second);
        Assert.Empty(Gang());

        // The gang appears only when the player comes. Walking away does not count as a victory.
        GoTo(place);
        Assert.NotEmpty(Gang());
        GoTo(far);
        Assert.Empty(Gang());
        Assert.Empty(cleared);

        GoTo(place);
        Assert.NotEmpty(Gang());
        // A player who looks for the task finds the gang, although there is no mark for it any more.
        Assert.Contains(Gang(), enemy => enemy.Body.Position == game.Services.Get<ObjectivePresenter>().Place);
        var beaten = new HashSet<IUnit>();
        for (var i = 0; i < 40 && beaten.Count < 11; i++)
        {
            game.Update(Second / 2);
            foreach (var enemy in Gang())
            {
                enemy.Health.Normalize = 0;
                enemy.DeathHandler.Death();
                beaten.Add(enemy);
            }
        }
        // With the last blow the camp is cleared, whatever happens to the hero next.
        game.Update(3);
        Assert.Equal((11, 1), (beaten.Count, cleared.GetValueOrDefault(0)));
        game.Services.Get<ICampMissionService>().FailAcceptedCamps(CampFailReason.CampaignMissionConflict);
        game.Update(Second);
        Assert.Equal(1, cleared[0]);
        Assert.Equal(deeds + 1, game.State.InternalStats.ActivityAmount);
        Assert.Contains(Scenes.FindAll<SuitcaseLootBox>(), suitcase => suitcase.SceneObject.IsActive);
        game.Update(Second);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Stop the ticking, and it pays.");
        Assert.False(game.Services.Get<ICampMissionService>().IsCampSetCompleted(BranchOffices));

        // The gang does not return at once.
        GoTo(far);
        GoTo(place);
        Assert.Empty(Gang());
        Assert.NoErrors(game.Errors);

        IUnit[] Gang() =>
            [.. game.Services.Get<IActiveEnemyProvider>().AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, place) < 40)];

        void GoTo(Vector3 goal)
        {
            player.Unit!.Body.Transform.Position = goal + Vector3.Up;
            game.Update(4 * Second);
        }
    }

    /// A height of null means that the hero has not hit anyone: friends have done everything, or he has only just replaced another hero.
    [Theory]
    [InlineData(6f, false)]
    [InlineData(0f, true)]
    [InlineData(null, false)]
    public void The_chests_stand_on_free_ground_wherever_the_heros_last_blow_fell(float? height, bool isOnBench)
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var cleared = game.Services.Get<ICampMissionProgressService>().GetState(BranchOffices).MissionCompletionCounters;
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        var place = Places.Get(new("BranchOffice1")).Position;
        var sitter = CityScene.People.Where(who => who.Pastime == Pastime.Sit).MinBy(who => Vector3.Distance(who.At, place))!.At;
        var fell = isOnBench ? sitter : place;
        var before = Chests();
        var (loose, paid) = (0, 0);
        player.Body.Transform.Position = place + Vector3.Up;
        for (var i = 0; i < 60 * Second && Chests().Except(before).Count() < 2; i++)
        {
            foreach (var enemy in game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray())
                if (i % (Second / 2) == 0 && Vector3.Distance(enemy.Body.Position, place) < 40)
                {
                    enemy.Health.Normalize = 0;
                    enemy.DeathHandler.Death();
                    if (height is not null)
                        player.Stats.LastAttack = new([enemy]);
                }
            if (player.Stats.LastAttack.Targets is [{ IsExist: true } last])
                last.Body.Transform.Position = fell + Vector3.Up * height!.Value;
            game.Update();
            if (cleared.Count == 0)
                loose = game.State.LootBoxProgressState.LooseCash;
            else if (paid == 0)
                paid = game.State.LootBoxProgressState.LooseCash - loose;
        }
        Assert.Equal(1, cleared[0]);
        var chests = Chests().Except(before).ToArray();
        Assert.Equal(2, chests.Length);
        Assert.True(paid >= 300, $"A game that is killed as the camp ends pays {paid}");
        Assert.All(chests, chest => Assert.InRange(chest.Transform.Position.Y - place.Y, -0.5f, 1));
        Assert.All(chests, chest => Assert.True(Vector3.Distance(chest.Transform.Position, sitter) > 1.2f));

        // Luggage explodes, with a radius of five metres.
        game.Update(2 * Second);
        foreach (var suitcase in Scenes.FindAll<SuitcaseLootBox>().Where(suitcase => suitcase.SceneObject.IsActive))
            Assert.All(chests, chest => Assert.True(Vector3.Distance(chest.Transform.Position, suitcase.Transform.Position) > 5));
        Assert.NoErrors(game.Errors);

        static WizardsChestLootbox[] Chests() => [.. Scenes.FindAll<WizardsChestLootbox>().Where(chest => chest.SceneObject.IsActive)];
    }

    /// At the first place, the camp of another district is nearer. At the last one the player is already in a camp.
    [Theory]
    [InlineData(-170, -170, IndicatorType.SyndicateCamp, 238, -126)]
    [InlineData(136, -324, IndicatorType.RurorBase, 217, -384)]
    [InlineData(238, -110, null, 0, 0)]
    public void Whoever_looks_around_is_shown_the_way_to_the_districts_next_camp(
        float x,
        float z,
        IndicatorType? sign,
        float campX,
        float campZ
    )
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = new(x, 1, z);
        game.Update(3 * Second);
        Assert.Empty(Marks());
        game.Player.Press("HeroSense");
        game.Update(Second);
        if (sign is null)
        {
            Assert.Empty(Marks());
            return;
        }
        var mark = Assert.Single(Marks());
        Assert.Equal(sign, mark.IndicatorType);
        Assert.InRange(Vector3.Distance(mark.PositionProvider.Position, new(campX, 0, campZ)), 0, 2);
        game.Update(16 * Second);
        Assert.Empty(Marks());
        Assert.NoErrors(game.Errors);

        MissionPointOfInterest[] Marks() =>
            [
                .. game
                    .Services.Get<IPointsOfInterestStorage>()
                    .GetAll()
                    .OfType<MissionPointOfInterest>()
                    .Where(point => point.IndicatorType is IndicatorType.SyndicateCamp or IndicatorType.RurorBase),
            ];
    }

    [Fact]
    public void A_fight_called_off_while_it_is_prepared_never_begins()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var fight = new MissionWrapperFactory(new Slow(game.Services.Get<IMissionFactory>())).CreateMission(
            GameplayActivityType.Encounter,
            Assets.Load<MissionConfig>("Missions/Encounters/FreeSamples")
        );
        var run = fight.RestartAsync();
        game.Update(Second / 2);
        var calledOff = fight.ClearAsync(MissionClearReason.Fail);
        game.Update(2 * Second);
        Assert.False(fight.IsRunning);
        Assert.True(run.IsCompletedSuccessfully && calledOff.IsCompletedSuccessfully);

        // The fight can be started again later.
        fight.RestartAsync().Forget();
        game.Update(2 * Second);
        Assert.True(fight.IsRunning);
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData("BranchOffice", "NeighbourRiveter", 96, 1, 98)]
    [InlineData("SaltCellar", "NeighbourCook", -362, 1, -68)]
    [InlineData("OpenAirStage", "NeighbourBather", 16, 1, -359)]
    [InlineData("WhiteGarden", "NeighbourSweeper", -490, 12, 306)]
    public void Whoever_cleared_a_camp_has_friends_where_gangs_hang_about(string camps, string friend, float x, float y, float z)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var services = game.Services;
        var player = services.Get<IPlayerProvider>().Unit!;
        var friends = services.Get<TemporaryCompanionsManager>();
        var enemies = services.Get<IActiveEnemyProvider>();
        // No gang comes to the bandstand before its tune is solved.
        Scenes.Find<CollectNotesPuzzleController>()!.ForceComplete();
        player.Body.Transform.Position = new(x, y, z);
        game.Update(Second);
        game.Player.Press("Jump");
        Fight(() => player.HasAttribute(UnitAttributesUtility.InBattle));
        game.Update(2 * Second);
        Assert.Empty(friends.ActiveHeroesUnits);

        services.Get<ICampMissionProgressService>().GetState(new(camps)).MissionCompletionCounters[0] = 1;
        Fight(() => friends.ActiveHeroesUnits.Count > 0);
        Assert.Equal(friend, Assert.Single(friends.ActiveHeroesUnits).Stats.Preset.Id);
        Fight(() => enemies.AliveEnemies.Any(enemy => enemy.Health.Normalize < 1));
        // A companion who has left may come again.
        services.Get<ICompanionsManager>().Destroy(friends.ActiveHeroesUnits.Single());
        game.Update(2 * Second);
        Assert.Empty(friends.ActiveHeroesUnits);
        Assert.NoErrors(game.Errors);

        void Fight(Func<bool> until)
        {
            for (var i = 0; i < 30 && !until(); i++)
            {
                player.Health.Normalize = 1;
                game.Update(Second);
            }
            Assert.True(until(), $"{player.State.Attributes} {player.Body.Position} {string.Join("\n", game.Errors)}");
        }
    }

    /// Before the first fight the helpers are not yet on the player's side.
    [Theory]
    [InlineData(0, "")]
    [InlineData(3, "MadameDaCapo, MrProviso")]
    public void Whoever_came_for_one_mission_goes_when_it_is_over(int stage, string helpers)
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = stage }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        var friends = game.Services.Get<TemporaryCompanionsManager>();
        player.Body.Transform.Position = Places.Get(new("DeckchairBeach")).Position + Vector3.Up;
        game.Update(5 * Second);
        Assert.Equal(helpers, Helpers());
        // Helpers who fall at the last moment return, because they still have lines to speak.
        var fallen = friends.ActiveHeroesUnits.ToArray();
        foreach (var friend in fallen)
            friend.DeathHandler.ForceDeath();
        game.Update(3 * Second);
        Assert.Empty(friends.ActiveHeroesUnits.Intersect(fallen));
        Assert.Equal(helpers, Helpers());

        player.Body.Transform.Position = Places.Get(new("StationFive")).Position + Vector3.Up;
        game.Update(15 * Second);
        Assert.Empty(friends.ActiveHeroesUnits);
        Assert.NoErrors(game.Errors);

        string Helpers() => string.Join(", ", friends.ActiveHeroesUnits.Select(friend => friend.Stats.Preset.Id.ToString()).Order());
    }

    /// Makes the preparation of each mission take a second.
    private sealed class Slow(IMissionFactory missions) : IMissionFactory
    {
        public async Task<IMission> CreateAndPrepareAsync(
            GameplayActivityType activityType,
            MissionConfig config,
            int stagesComplete,
            CancellationToken cancellationToken
        )
        {
            await Wait.Seconds(1).With(cancellationToken);
            return await missions.CreateAndPrepareAsync(activityType, config, stagesComplete, cancellationToken);
        }
    }
}
