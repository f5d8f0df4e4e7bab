using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class BattleStateTests
{
    [Fact]
    public void An_enemy_who_is_after_the_hero_makes_a_battle_and_the_camera_steps_back()
    {
        using var game = new RunningGame().UntilPlay();
        game.Update(60);
        // Enemies ignore a hero who has not moved yet.
        game.Player.Move(new(0, 1));
        game.Update(20);
        game.Player.Move(Vector2.Zero);
        game.Update(40);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var cameras = game.Services.Get<ICameraManager>();
        Assert.False(hero.State.InBattle.CurrentValue);
        // Hydrants and dummies can be hit, but don't count as a fight.
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        Assert.Contains(enemies.AliveEnemies, IsThing);
        Assert.DoesNotContain(enemies.ActiveEnemy, active => IsThing(active.Unit));
        var usual = cameras.PlayerCamera!.FreeLookCamera!.Middle;

        var vezi = new CharacterId("Vezi");
        var companions = game.Services.Get<ICompanionsManager>();
        game.Services.Get<ICharacterService>().Unlock(vezi, ResourcePrice.Zero);
        game.Services.Get<IHeroesSquadService>().TryAddMember(vezi);
        game.Services.Get<HeroesTeamManager>().IsEnabled = true;

        var brain = game.Services.Get<IBotsBrainFactory>().Create();
        game.Services.Get<IBotsBrainProvider>().Add(brain);
        brain.SetPlay(true);
        // The square behind the hero is open. In front of him is the counter, which blocks the enemy's view.
        var place = Place.Facing(hero.Body.Position - hero.Body.Forward * 5, hero.Body.Forward);
        var enemy = game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(Assets.Load<UnitPreset>("Units/Enemies/Clerk"), place.Position, place.Rotation, brain.Id);
        enemy.EnemyController!.SetSpawnPosition(place.Position, place.Rotation);
        enemy.EnemyController.EnableAI = enemy.IsActive = true;
        game.Update(240);
        Assert.True(enemy.State.HasAgro);
        Assert.True(hero.State.InBattle.CurrentValue);
        Assert.True(cameras.PlayerCamera!.FreeLookCamera!.Middle.Radius > usual.Radius);

        // The other hero of the squad has come along.
        var friend = Assert.Single(companions.Companions);
        Assert.Equal("Companion_Vezi", friend.Stats.Preset.Id);
        // Without a broom the companion cannot fly.
        Assert.True(friend.Equipment!.BroomSlot.TryEquip(new("Broom_OldOar")));
        friend.Equipment.BroomSlot.Unequip();

        // An enemy who is held still during a scene remains in the fight.
        enemy.EnemyController.EnableAI = false;
        game.Update(60);
        Assert.True(hero.State.InBattle.CurrentValue);
        enemy.EnemyController.EnableAI = true;

        // A fight at the other end of the town does not count for the hero.
        var here = hero.Body.Position;
        for (var i = 0; i < 20; i++)
        {
            hero.Body.Transform.Position = here + Vector3.Up * 100;
            enemy.State.Attributes.TryApply(UnitAttributesUtility.HasAgro);
            game.Update(1);
        }
        Assert.False(hero.State.InBattle.CurrentValue);
        hero.Body.Transform.Position = here;

        enemy.DeathHandler.ForceDeath();
        game.Update(600);
        Assert.False(hero.State.InBattle.CurrentValue);
        Assert.Empty(companions.Companions);

        static bool IsThing(IUnit unit) =>
            unit.HasAttribute(UnitAttributesUtility.Hydrant) || unit.HasAttribute(UnitAttributesUtility.Lootbox);
    }
}
