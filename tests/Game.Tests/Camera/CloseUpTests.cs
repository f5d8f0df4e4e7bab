using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

public sealed class CloseUpTests
{
    [Fact]
    public void A_finishing_move_is_seen_with_its_victim_and_then_the_player_looks_again()
    {
        using var game = new RunningGame().UntilPlay();
        game.Update(120);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("Zidavo"));
        hero.State.ReceiveSkillEnergy(1000);
        var victim = game.Services.Get<IUnitFactory>().SpawnEnemy(game.Services.Get<IUnitsDatabase>().Get(new("Bailiff")), hero.Body.Position + hero.Body.Forward * 4, Quaternion.Identity, default);
        victim.IsActive = true;
        game.Update(10);

        var rig = Scenes.Find<CameraRig>()!;
        game.Player.Press("Ultimate");
        game.Update(60);
        Assert.Equal("CloseUp", rig.Live!.SceneObject.Name);
        foreach (var seen in (Vector3[])[rig.Camera.ToView(hero.Body.ColliderCenter), rig.Camera.ToView(victim.Body.ColliderCenter)])
        {
            Assert.InRange(seen.X, 0, 1);
            Assert.InRange(seen.Y, 0, 1);
        }
        game.Update(240);
        Assert.Equal("Game", rig.Live!.SceneObject.Name);
    }
}
