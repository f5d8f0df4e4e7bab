using Korrin.Common.Metagame.Core;
using Korrin.Common.Metagame.State.Pets;
using Korrin.Tests.Start;
using Korrin.UI;
using Korrin.UI.Pets;

namespace Korrin.Tests.World;

public sealed class PetTests
{
    private static readonly PetConfig Newt = new()
    {
        CarePerLevel = 2,
        YoungLevel = 2,
        AdultLevel = 4,
        UpgradeAdSpeedUpSeconds = 60,
        StageUpgradeDurationsSeconds = new Dictionary<PetGrowthStage, float> { [PetGrowthStage.Adult] = 100 },
    };

    [Theory]
    [
        InlineData(0, 1, PetGrowthStage.Baby, 0),
        InlineData(1, 1, PetGrowthStage.Baby, 1),
        InlineData(2, 2, PetGrowthStage.Young, 0),
        InlineData(7, 4, PetGrowthStage.Adult, 1)
    ]
    public void Meals_are_levels_and_levels_are_stages(int meals, int level, PetGrowthStage stage, int progress)
    {
        var pet = new PetModel(new PetInstanceData { CareCount = meals }, Newt);
        Assert.Equal((level, stage, (progress, 2)), (pet.Level, pet.TargetStage, pet.CareProgress));
    }

    [Fact]
    public void Growing_takes_its_time_and_one_stage_at_once()
    {
        var now = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        var pet = new PetModel(new PetInstanceData { CareCount = 6 }, Newt);
        Assert.True(pet.TryStartUpgrade(now)); // young takes no time here
        Assert.Equal((PetGrowthStage.Young, false), (pet.GrowthStage, pet.IsUpgrading));

        Assert.True(pet.TryStartUpgrade(now));
        Assert.False(pet.TryStartUpgrade(now));
        Assert.Equal((PetStatus.Upgrading, TimeSpan.FromSeconds(100)), (pet.Status, pet.GetUpgradeRemaining(now)));
        pet.SpeedUpUpgrade();
        Assert.False(pet.TryCompleteUpgrade(now.AddSeconds(39)));
        Assert.True(pet.TryCompleteUpgrade(now.AddSeconds(40)));
        Assert.Equal((PetGrowthStage.Adult, false), (pet.GrowthStage, pet.TryStartUpgrade(now)));
    }

    [Fact]
    public void A_wizard_calls_a_wild_one_home_and_throws_it_a_bite()
    {
        using var game = new RunningGame().UntilPlay();
        var pets = game.Services.Get<IPetCollectionService>();
        var positions = game.Services.Get<IPetPositionProviderStorage>();
        var squad = game.Services.Get<IHeroesSquadService>();
        foreach (var locker in Scenes.FindAll<DistrictLocker>())
            locker.Disable();
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("WizardMain"), 1)]);
        squad.TryAddMember(new("WizardMain"));
        squad.TrySelectMember(new("WizardMain"));
        game.Update(5);
        Assert.True(positions.TryGetClosestWildPet(new("Lampnewt"), default, out var wild));
        Cast(wild.Transform);
        var pet = Assert.Single(pets.Pets);

        // It walks beside him now, and is fed there, too.
        var eaten = pet.CareProgress;
        game.Player.Press("Web");
        game.Update(300);
        Assert.NotEqual(eaten, pet.CareProgress);

        pets.TrySetActiveCompanion(null);
        game.Update(5);
        Assert.True(positions.TryGetPenPet(pet.PetId, out var home));
        eaten = pet.CareProgress;
        Cast(home);
        Assert.NotEqual(eaten, pet.CareProgress);

        void Cast(Transform at)
        {
            var hero = game.Services.Get<IPlayerProvider>().Unit!;
            var place = at.Position + at.Forward.Flat.Normalized * 4 + Vector3.Up * 0.5f;
            hero.Body.Transform.Position = place;
            game.Services.Get<ICameraTurner>().TurnCameraAsync(place, (at.Position - place).Flat.Normalized).Forget();
            game.Update(40);
            game.Player.Press("Web");
            for (var i = 0; i < 300; i++)
            {
                if (Clock.Scale == 0 && i % 30 == 0)
                    game.Player.Press("Interaction"); // the new friend is introduced
                game.Update();
            }
        }
    }

    [Fact]
    public void A_pet_is_tamed_fed_and_taken_to_a_match()
    {
        using var game = new RunningGame().UntilPlay();
        var pets = game.Services.Get<IPetCollectionService>();
        var positions = game.Services.Get<IPetPositionProviderStorage>();
        var duels = game.Services.Get<IPetDuelService>();
        var id = new PetId("Lampnewt");
        Assert.True(positions.TryGetClosestWildPet(id, default, out var wild));
        wild.Tame();
        game.Update(2);
        var pet = Assert.Single(pets.Pets);
        Assert.False(positions.TryGetClosestWildPet(id, default, out _));
        Assert.True(positions.TryGetCompanionPet(id, out _));
        Assert.Equal(PetStatus.Away, pet.Status);

        // After a change of heroes the pet follows the new one.
        var squad = game.Services.Get<IHeroesSquadService>();
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        squad.TryAddMember(new("Vezi"));
        squad.TrySelectMember(new("Vezi"));
        game.Update(5);
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body;
        hero.Transform.Position += new Vector3(12, 0, 0);
        game.Update(120);
        Assert.True(positions.TryGetCompanionPet(id, out var companion));
        Assert.InRange(Vector3.Distance(companion.Position, hero.Position), 0.5f, 5);

        for (var meal = 0; meal < 3; meal++)
            Assert.True(pets.TryCare(pet.InstanceId));
        Assert.False(pets.TryCare(pet.InstanceId)); // it sleeps and grows
        Assert.Null(pets.ActiveCompanion);
        Assert.False(pets.TrySetActiveCompanion(pet.InstanceId));
        pets.SpeedUpUpgrade(pet.InstanceId);
        Assert.Equal(PetGrowthStage.Young, pet.GrowthStage);
        Assert.True(pets.TrySetActiveCompanion(pet.InstanceId));

        var screen = game.Services.Get<IWindowModelsFactory>().Build<PetDuelScreenViewModel>(asSingle: true);
        var cash = game.State.Inventory.Cash.Amount;
        var brokenOff = 0;
        IUnit? other = null;
        duels.DuelStarted += duel =>
        {
            other = duel.EnemyUnit;
            foreach (var skill in duel.PlayerSkills)
                skill.SubscribeOnSetStatus((_, status) => brokenOff += status == SkillStatus.Failed ? 1 : 0);
        };
        var done = duels.StartDuelAsync(
            new()
            {
                ArenaSceneName = new("PuddleMatch"),
                OpponentConfig = new() { OpponentPetId = new("Gullhare"), OpponentStage = PetGrowthStage.Young },
            }
        );
        for (
            var frame = 0;
            frame < 60 * 60 && screen.ScreenState.Value is PetDuelScreenState.None or PetDuelScreenState.InProgress;
            frame++
        )
        {
            game.Update();
            if (other?.CombatManager.ActiveSkills is not { HasRunningSkill: true })
                continue; // the player only ever answers
            foreach (var skill in screen.Skills.Value ?? [])
                if (skill.IsInteractable!())
                    skill.OnClick!();
        }
        Assert.Equal((PetDuelScreenState.Victory, 1), (screen.ScreenState.Value, pet.DuelWins));
        Assert.True(screen.PlayerHealth.Value.Current < screen.PlayerHealth.Value.Max); // the other one splashes too
        Assert.Equal(0, brokenOff); // and takes no splash away that was asked for

        screen.ContinueAction.Execute();
        for (var frame = 0; frame < 600 && !done.IsCompleted; frame++)
            game.Update();
        Assert.Equal(cash, game.State.Inventory.Cash.Amount);
        Assert.True(done.IsCompletedSuccessfully && game.Services.Get<IPlayerProvider>().Unit!.IsActive);
        Assert.Null(Graphics.Air.Room);

        // The city keeps its hour, while the pool's scene changes between day and night.
        var hours = game.Services.Get<ITimeModeProvider>();
        var city = hours.TimeModeSystem;
        Assert.IsType<ContinuousTimeModeSystem>(city);
        var scenes = game.Services.Get<ISceneLoadService>();
        foreach (var expected in (TimeMode[])[TimeMode.Night, TimeMode.Day])
        {
            var loading = scenes.LoadAdditiveAsync("PuddleMatch");
            while (!loading.IsCompleted)
                game.Update();
            Assert.Equal(expected, hours.TimeModeSystem!.ActiveTimeMode);
            Assert.Equal(((TimeModeSystem)hours.TimeModeSystem).ActiveTimeModeState.Light, Graphics.Air.Mood);
            var leaving = scenes.UnloadAsync("PuddleMatch");
            while (!leaving.IsCompleted)
                game.Update();
            Assert.Same(city, hours.TimeModeSystem);
        }
        Assert.NoErrors(game.Errors);
    }
}
