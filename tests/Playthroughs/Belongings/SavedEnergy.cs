using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Belongings;

/// The energy that was saved up for a special attack is spent only if there is a victim.
public sealed class SavedEnergy
{
    private const int Second = 60;
    private static readonly Vector3 Street = new(89.4f, 0.3f, -253);

    [Fact]
    public void The_last_blow_waits_for_somebody_whom_it_can_hurt_and_finds_them_behind_the_hero()
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var services = game.Services;
        var squad = services.Get<IHeroesSquadService>();
        var faults = new List<string>();
        foreach (var locker in Scenes.FindAll<DistrictLocker>())
            locker.Disable();
        foreach (var id in services.Get<ICharacterConfiguration>().GetAllCharacters())
        {
            services.Get<IContentService>().ApplyContent([new CharacterContent(id, 1)]);
            services.Get<ICheatService>().UnlockAllCharacterSkills(id);
            squad.TryAddMember(id);
            squad.TrySelectMember(id);
            game.Update(2);
            var hero = services.Get<IPlayerProvider>().Unit!;
            hero.Body.Transform.Position = Street;
            hero.State.ReceiveSkillEnergy(1000);
            game.Update(Second);
            var saved = hero.State.SkillEnergy.CurrentValue;

            var proof = Send("Clerk", 3);
            proof.MadeInvulnerable();
            var thing = Send("Clerk", -2);
            thing.State.Attributes.TryApply(UnitAttributesUtility.Hydrant);
            game.Player.Press("Ultimate");
            game.Update(Second);
            if (hero.State.SkillEnergy.CurrentValue < saved || hero.CombatManager.ActiveSkills!.HasRunningSkill)
                faults.Add($"{id} strikes at nobody, or at a thing.");

            thing.Body.Destroy();
            var victim = Send("Clerk", -4);
            game.Player.Press("Ultimate");
            for (var i = 0; i < 8 * Second && victim is { IsExist: true, Health.Normalize: 1 }; i++)
                game.Update();
            if (victim is { IsExist: true, Health.Normalize: 1 })
                faults.Add($"{id} leaves who stands behind them alone.");
            game.Update(4 * Second);
            foreach (var enemy in services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray())
                if (Vector3.Distance(enemy.Body.Position, Street) < 60)
                    enemy.Body.Destroy();

            IUnit Send(string foe, float ahead)
            {
                var brain = services.Get<IBotsBrainFactory>().Create();
                services.Get<IBotsBrainProvider>().Add(brain);
                var place = hero.Body.Position + hero.Body.Forward.Flat.Normalized * ahead;
                var unit = services
                    .Get<IUnitFactory>()
                    .SpawnEnemy(services.Get<IUnitsDatabase>().Get(new(foe)), place, Quaternion.Look(hero.Body.Position - place), brain.Id);
                unit.IsActive = true;
                game.Update(2);
                return unit;
            }
        }
        Assert.NoErrors(faults.Concat(game.Errors));
    }
}
