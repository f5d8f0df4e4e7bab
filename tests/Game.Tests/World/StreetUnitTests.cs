using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class StreetUnitTests
{
    [Fact]
    public void A_crab_that_is_struck_leaves_its_picnic()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var crab = Scenes.FindAll<AbstractUnit>().First(unit => unit.Stats.Preset.Id == new UnitId("BasketCrab"));
        var place = crab.Body.Position;
        hero.Body.Transform.Position = place + Vector3.Right * 1.3f + Vector3.Up * 0.1f;
        game.Update(10);
        var opened = game.State.LootBoxProgressState.OpenedBeachBaskets;
        for (var i = 0; i < 600 && opened.Count == 0; i++)
        {
            if (i % 40 == 0)
                game.Player.Press(i < 120 ? "Attack" : "Interaction");
            game.Update();
        }
        Assert.False(
            crab.IsExist,
            $"{crab.State.Attributes} {crab.SceneObject.Layer} {crab.IsActive} {crab.State.Health.CurrentValue} {Vector3.Distance(hero.Body.Position, crab.Body.Position)}"
        );
        Assert.Single(opened.Values.Single());
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_called_dibs_on_a_picnic_defends_it_and_leaves_it_when_struck()
    {
        using var game = new RunningGame { Mission = "Figurehead" }.UntilPlay();
        game.Update(200);
        var digger = Scenes.FindAll<AbstractUnit>().First(unit => unit.Stats.Preset.Id == new UnitId("Digger"));
        Assert.False(digger.EnemyController!.EnableAI, "It is awake, and nobody is near.");

        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position = digger.Body.Position + Vector3.Right * 8 + Vector3.Up * 0.1f;
        for (var i = 0; i < 300 && !digger.EnemyController.EnableAI; i++)
            game.Update();
        Assert.True(digger.EnemyController.EnableAI, "It lets everybody near the basket.");

        digger.TakeHit(ProvingGround.LabHits.Hit(10));
        game.Update(5);
        Assert.False(digger.IsExist);
        Assert.Contains(Scenes.FindAll<BeachBasketLootBox>(), basket => basket is { Id: 8 or 9, SceneObject.IsActiveInScene: true });
        Assert.NoErrors(game.Errors);
    }

    /// A scene hides enemies who attack. One of them is in a whirlwind, which ends before the scene or after it.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_hides_in_a_whirlwind_comes_out_when_both_whirlwind_and_scene_are_over(bool isSceneFirst)
    {
        using var game = new RunningGame().UntilPlay();
        game.Player.Move(Vector2.UnitY); // until then nobody attacks
        game.Update(20);
        game.Player.Move(Vector2.Zero);
        new Situation { Foes = ["Clerk"] }.Arrange();
        IUnit? foe = null;
        for (var i = 0; i < 900 && foe is null; i++)
        {
            game.Update();
            foe = game.Services.Get<IActiveEnemyProvider>().AliveEnemies.FirstOrDefault(enemy => enemy.State.HasAgro);
        }
        var hidden = foe!.State.Attributes;
        var scene = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true);
        hidden.TryApply(UnitAttributesUtility.Invisible);
        scene.IsTalkWatched = true;
        game.Update(5);
        End(isSceneFirst);
        Assert.True(hidden.Has(UnitAttributesUtility.Invisible));
        End(!isSceneFirst);
        Assert.False(hidden.Has(UnitAttributesUtility.Invisible));

        void End(bool isScene)
        {
            if (isScene)
                scene.IsTalkWatched = false;
            else
                hidden.TryRemove(UnitAttributesUtility.Invisible);
            game.Update(5);
        }
    }

    [Fact]
    public void Broken_hydrants_are_replaced_out_of_sight()
    {
        using var game = new RunningGame().UntilPlay();
        game.Update(10);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        IUnit[] Hydrants() => [.. enemies.AliveEnemies.Where(unit => unit.Stats.Preset.Id == new UnitId("Hydrant"))];
        var before = Hydrants();
        Assert.NotEmpty(before);
        Array.ForEach(before, hydrant => hydrant.DeathHandler.ForceDeath());
        var high = before[0].Body.Position + Vector3.Up * 400;
        for (var i = 0; i < 200 * 60 && Hydrants().Length < before.Length; i++)
        {
            game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = high;
            game.Update();
        }
        Assert.Equal(before.Length, Hydrants().Length);
    }

    [Fact]
    public void A_burst_hydrant_washes_sand_away_and_a_brass_dummy_pays()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var things = Scenes.FindAll<AbstractUnit>();
        var porter = things.First(unit => unit.Stats.Preset.Id == new UnitId("SaltPorter"));
        var hydrants = things
            .Where(unit => unit.Stats.Preset.Id == new UnitId("Hydrant"))
            .OrderBy(unit => Vector3.Distance(unit.Body.Position, porter.Body.Position))
            .ToArray();
        var chest = porter.Body.Transform.Get<BaseLootBoxObject>(In.Children);
        Assert.All(chest.FindAll<Collider>(In.AllChildren), part => Assert.Equal(!part.IsTrigger, part.IsOn));
        var salt = chest.BlockersVisual.Single().Transform.Child(0).SceneObject;
        Assert.True(chest.IsBlocked && salt.IsActiveInScene);
        porter.TakeHit(ProvingGround.LabHits.Hit(5000));
        game.Update(60);
        Assert.False(porter.State.IsDead);

        // Without an enemy nearby the water opens a chest that attacks cannot open.
        hydrants[0].TakeHit(ProvingGround.LabHits.Hit(100));
        for (var i = 0; i < 600 && !porter.State.IsDead; i++)
            game.Update();
        Assert.True(porter.State.IsDead);
        Assert.True(chest.IsAlive && chest.FindAll<Collider>(In.AllChildren).All(part => part.IsOn));
        game.Update(60);
        Assert.False(salt.IsActive, "Its salt is still there.");
        Assert.False(chest.IsBlocked);

        var heap = game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(
                game.Services.Get<IUnitsDatabase>().Get(new("Heap")),
                hydrants[1].Body.Position + Vector3.Forward * 5,
                Quaternion.Identity
            );
        game.Update(60);
        heap.IsActive = true;
        var health = heap.State.Health.CurrentValue;
        hydrants[1].TakeHit(ProvingGround.LabHits.Hit(100));
        game.Update(180);
        Assert.True(heap.State.Health.CurrentValue < health - 50, $"{heap.State.Health.CurrentValue} of {health}");

        var dummy = things.First(unit => unit.Stats.Preset.Id == new UnitId("BrassDummy"));
        hero.Body.Transform.Position = dummy.Body.Position + dummy.Body.Forward * 1.5f;
        var cash = game.State.Inventory.Cash.Amount;
        for (var blow = 0; blow < 4; blow++)
        {
            dummy.TakeHit(ProvingGround.LabHits.Hit(10));
            game.Update(60);
        }
        game.Update(180);
        Assert.True(game.State.Inventory.Cash.Amount > cash, "It gave nothing.");
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Brass_dummies_on_the_beach_are_as_new_when_they_were_left_in_peace()
    {
        using var game = new RunningGame().UntilPlay();
        var riddle = game.Services.Get<IRiddlesDatabase>().Riddles.First(riddle => riddle.Id.ToString() == "BrassAtLunch");
        using var end = new CancellationTokenSource();
        game.Services.Get<IRiddlesFactory>().PlayMissionAsync(riddle, end.Token).Forget();
        game.Update(30);
        var beach = Places.Get(new("DeckchairBeach")).Position;
        var dummies = Scenes
            .FindAll<AbstractUnit>()
            .Where(unit => unit.Stats.Preset.Id == new UnitId("BrassDummy") && Vector3.Distance(unit.Body.Position, beach) < 20)
            .ToList();
        Assert.Equal(3, dummies.Count);
        // Spells strike only whom their hero finds here.
        var targets = game.Services.Get<IActiveEnemyProvider>().AliveEnemies;
        Assert.Subset(targets.ToHashSet(), dummies.ToHashSet<IUnit>());
        var tired = dummies[0];
        var dead = dummies[1];
        for (var blow = 0; blow < 12; blow++)
        {
            tired.TakeHit(ProvingGround.LabHits.Hit(10));
            game.Update(5);
        }
        Assert.True(tired.State.Health.CurrentValue < tired.Health.MaxHp, "It never has enough.");
        dead.DeathHandler.ForceDeath();
        game.Update(10);
        Assert.True(dead.State.IsDead);

        for (var i = 0; i < 6000 && (dead.State.IsDead || tired.State.Health.CurrentValue < tired.Health.MaxHp); i++)
            game.Update();
        Assert.False(dead.State.IsDead, "It stayed dead.");
        Assert.Contains(dead, targets);
        Assert.Equal(tired.Health.MaxHp, tired.State.Health.CurrentValue);
        end.Cancel();
        game.Update(10);
        Assert.All(dummies, dummy => Assert.False(dummy.IsExist));
        Assert.NoErrors(game.Errors);
    }
}
