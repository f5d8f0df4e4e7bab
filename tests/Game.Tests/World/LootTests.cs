using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class LootTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    private IUnit Hero => _game.Services.Get<IPlayerProvider>().Unit!;
    private int Cash => _game.State.Inventory.Cash.Amount;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Luggage_pays_who_opens_it_and_bursts_when_nobody_does()
    {
        var before = Cash;
        foreach (var _ in Enumerable.Range(0, 2)) // the same one, out of its pool again
        {
            var suitcase = Drop("CommonSuitcase");
            OpenFrom(suitcase);
            Assert.True(suitcase.IsCollected);
        }
        Assert.Equal(before + 300, Cash);

        var forgotten = Drop("LegendarySuitcase");
        Hero.Body.Transform.Position = forgotten.Transform.Position + Vector3.Right * 3.5f;
        var health = Hero.State.Health.CurrentValue;
        _game.Update(18 * 60);
        Assert.Equal(health, Hero.State.Health.CurrentValue);
        Hero.Body.Transform.Position = forgotten.Transform.Position + Vector3.Right * 3.5f; // the street may have pushed him on
        _game.Update(3 * 60);
        Assert.True(Hero.State.Health.CurrentValue < health);
        Assert.False(forgotten.SceneObject.IsActive);

        var left = Drop("EpicSuitcase");
        Hero.Body.Transform.Position += Vector3.Up * 150;
        _game.Update(30);
        Assert.False(left.SceneObject.IsActive);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void An_enemy_who_is_struck_down_and_then_falls_drops_cash_once()
    {
        var clerk = _game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(Assets.Load<UnitPreset>("Units/Enemies/Clerk"), Hero.Body.Position + Vector3.Forward * 12, Quaternion.Identity);
        _game.Update(5);
        var loose = _game.State.LootBoxProgressState.LooseCash;
        clerk.DeathHandler.ForceDeath();
        clerk.DeathHandler.ForceDeath();
        Assert.Equal(loose + 10, _game.State.LootBoxProgressState.LooseCash);
    }

    [Fact]
    public void Luggage_does_not_burst_during_a_minigame()
    {
        var suitcase = Drop("LegendarySuitcase");
        _game.Update(60);
        var activities = _game.Services.Get<IGameplayActivityStorage>();
        activities.SetState(GameplayActivityType.MiniGame, true);
        _game.Update(25 * 60);
        Assert.True(suitcase.SceneObject.IsActive);
        activities.SetState(GameplayActivityType.MiniGame, false);
        _game.Update(22 * 60);
        Assert.False(suitcase.SceneObject.IsActive);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Luggage_stays_shut_while_the_player_only_watches()
    {
        var suitcase = Drop("CommonSuitcase");
        _game.Update(90);
        Hero.Body.Transform.Position = suitcase.Transform.Position + Vector3.Right * 1.2f + Vector3.Up * 0.2f;
        _game.Update(30);
        var windows = _game.Services.Get<IWindowProvider>();
        MissionScreensUtility.SetActive(windows, false);
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.False(suitcase.IsCollected);
        MissionScreensUtility.SetActive(windows, true);
        OpenFrom(suitcase);
    }

    /// Swinging on threads is faster than the coins fly.
    [Theory, InlineData(0), InlineData(24), InlineData(32)]
    public void Coins_reach_who_swings_on(float speed)
    {
        Hero.Body.Transform.Position = new(90, 60, -250);
        var before = Cash;
        _game.Services.Get<IRewardSpawner>().SpawnRewardAtPosition(Hero.Body.Position, 200);
        for (var i = 0; i < 9 * 60; i++)
        {
            if (i > 120)
                Hero.Body.Velocity = Vector3.Forward * speed;
            Hero.Body.Transform.Position = new(90, 60, -250 + MathF.Max(0, i - 120) * speed / 60);
            _game.Update();
        }
        Assert.Equal(before + 200, Cash);
    }

    [Fact]
    public void Coins_on_their_way_belong_to_whoever_takes_over()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        squad.TryAddMember(new("Vezi"));
        var before = Cash;
        _game.Services.Get<IRewardSpawner>().SpawnRewardAtPosition(Hero.Body.Position + Vector3.Forward, 200);
        for (var i = 0; i < 300 && !Scenes.FindAll<CoinThrower>().Any(coin => coin.SceneObject.IsActive); i++)
            _game.Update();
        Assert.Equal(before, Cash);
        squad.TrySelectMember(new("Vezi"));
        _game.Update(5 * 60);
        Assert.Equal(before + 200, Cash);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Chests_that_yawn_pay_once_and_a_case_is_taken_back()
    {
        var chest = Scenes.FindAll<WizardsChestLootbox>().First(box => box.Id == 101);
        Assert.True(chest.IsBlocked);
        _game.State.MainQuestSetProgress.MissionChainSetProgress[0].CompletedMissionsAmount = 4;
        if (_game.Services.Get<IDistrictLockersStorage>().TryGet(new("WizardsVillage"), out var curtain))
            curtain.Disable();
        var before = Cash;
        OpenFrom(chest);
        Assert.Equal(before + 300, Cash);
        Assert.Contains(101, _game.State.LootBoxProgressState.OpenedChest[new("City")]);

        _game.Services.Get<IRewardSpawner>().SpawnRewardCaseAtPositionAsync(Hero.Body.Position + Vector3.Forward, 400).Forget();
        var rewardCase = Scenes
            .FindAll<WizardsChestLootbox>()
            .Where(box => box.Id < 0 && box.SceneObject.IsActive)
            .MinBy(box => Vector3.Distance(box.Transform.Position, Hero.Body.Position))!;
        Hero.Body.Transform.Position += Vector3.Up * 100;
        _game.Update(5);
        Assert.True(rewardCase.SceneObject.IsActive, "It waits for whoever goes away.");
        OpenFrom(rewardCase);
        Assert.Equal(before + 700, Cash);
        _game.Update((int)(_game.Services.Get<IRewardSpawnerConfigurations>().RewardCaseLifetimeSeconds + 1) * 60);
        Assert.False(rewardCase.SceneObject.IsActive);
        Assert.DoesNotContain(-1, _game.State.LootBoxProgressState.OpenedChest[new("City")]);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void What_lies_near_is_picked_up_and_what_is_hidden_is_sensed()
    {
        var chest = Scenes.FindAll<ChestLootBox>().First(box => box.Id == 1);
        var sensed = chest.Get<HeroSenseChest>();
        var before = Cash;
        SpawnLootManager.SpawnCollectableCash(new(70), Hero.Body.Position, 2);
        _game.Update(180);
        Assert.Equal(before + 70, Cash);

        Hero.Body.Transform.Position = chest.Transform.Position + new Vector3(20, 30, 0);
        _game.Player.Press("HeroSense");
        _game.Update(60);
        Assert.True(sensed.IsHighlighted);
        Assert.DoesNotContain(
            Scenes.FindAll<HeroSenseChest>(),
            other => other.IsHighlighted && Vector3.Distance(other.Transform.Position, Hero.Body.Position) > 60
        );
        _game.Update(9 * 60);
        Assert.False(sensed.IsHighlighted);
        Assert.NoErrors(_game.Errors);
    }

    private SuitcaseLootBox Drop(string kind)
    {
        var thrown = SpawnLootManager.SpawnThrowable<Throwable>(new(kind), Hero.Body.Position)!;
        return thrown.Get<SuitcaseLootBox>();
    }

    private void OpenFrom(BaseLootBoxObject box)
    {
        _game.Update(90);
        Hero.Body.Transform.Position = box.Transform.Position + Vector3.Right * 1.2f + Vector3.Up * 0.2f;
        for (var i = 0; i < 240 && !box.IsCollected; i++)
        {
            if (i % 30 == 20)
                _game.Player.Press("Interaction");
            _game.Update();
        }
        Assert.True(
            box.IsCollected,
            $"{box.SceneObject.Name} at {box.Transform.Position} stays shut; hero at {Hero.Body.Position}, blocked {box.IsBlocked}"
        );
        _game.Update(240);
    }
}
