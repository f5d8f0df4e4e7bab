using System.Globalization;
using System.Text.RegularExpressions;
using Korrin.Common.Metagame.Core;
using Korrin.ProvingGround;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

/// What the texts of skills promise is what the player gets, near and a few steps away.
public sealed partial class SkillPromises
{
    private const int Second = 60;
    private const int Health = 5000;

    /// The share by which a skill may differ from its text: each hit is rounded, and the dice choose.
    private const float Rounding = 0.035f;
    private static readonly Vector3 Street = new(89.4f, 0.3f, -253);

    [Theory]
    [InlineData("Zidavo", "Stamp", "PassingBy", "SignedFor")]
    [InlineData("Vezi", "CatchThis", "GroundFloor", "Bollard")]
    [InlineData("Ruvizuri", "ThreeOfMe", "Solo", "CurtainCall")]
    [InlineData("Vuvivor", "DoorKnock", "ThreeAlarms")]
    [InlineData("Zarirovid", "Pounce", "Whirl", "TheGreatCatch")]
    [InlineData("RidiVir", "RingOut", "BrightEdges", "EmergencyLanding")]
    [InlineData("Ruror", "Stay", "BigWave", "HighTide")]
    [InlineData("HackerGirl", "Fetch", "DropIn", "Scooter", "LoudScooter", "DeadAir")]
    [InlineData("WizardMain", "FirmWord", "WeatherPlease")]
    [InlineData("WizardGirl", "Crack", "Boom", "IMeantThat")]
    [InlineData("WizardBoy", "PaperCuts", "TheEnd")]
    [InlineData("WizardCompanion", "Exam")]
    public void A_skill_hurts_as_much_as_it_says(string id, params string[] skills)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = Become(game, id);
        var decoder = Assets.Load<UnitsSkillsDictionary>("Settings/UnitsSkills").GetDecoder(new UnitId(id))!.Decoder!;
        var faults = new List<string>();
        foreach (var name in skills.Select(skill => $"{id}_{skill}"))
        {
            game.Services.Get<IContentService>().ApplyContent([new SkillContent(new(name), 1)]);
            game.Update(5);
            var model = decoder.GetDecodedSkill(new(name), 1).ActiveSkills[0];
            var skill = hero.CombatManager.ActiveSkills!.Get(model);
            foreach (var distance in (float[])[1.5f, 5])
            {
                var foe = AddFoe(game, hero, distance);
                hero.State.SetSkillEnergy(model.HaveToSpendSkillEnergy ? 100 : 0);
                Assert.True(skill.IsAvailable(model.SkillFamily, ButtonState.Press), name);
                skill.Use(ButtonState.Press, []);
                // The player presses on, for skills that go on with each press.
                for (var press = 0; press < 3; press++)
                {
                    game.Update(24);
                    skill.TryContinue(ButtonState.Press);
                }
                game.Update(16 * Second);
                var (promised, done) = (Promise(id, name), Health - foe.State.Health.CurrentValue);
                if (MathF.Abs(done - promised) > promised * Rounding)
                    faults.Add($"{name} at {distance} m: {promised} promised, {done} done");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData("Skills/Wizards/WandShots")]
    [InlineData("Skills/WizardMain/FirmWord")]
    [InlineData("Skills/WizardMain/StayClose")]
    public void A_better_wand_does_more_damage(string skill)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = Become(game, "WizardMain");
        game.Services.Get<IContentService>()
            .ApplyContent([new SkillContent(new("WizardMain_StayClose"), 1), new SkillContent(new("WizardMain_FirmWord"), 1)]);
        game.Update(5);
        var before = Use();
        game.Services.Get<IContentService>().ApplyContent([new EquipmentContent(new("Wand_CompassNeedle"), equipImmediately: true)]);
        game.Update(Second);
        Assert.InRange(Use(), before * 1.25f, before * 1.35f);

        float Use()
        {
            var foe = AddFoe(game, hero, 1.5f);
            hero.State.SetSkillEnergy(0);
            hero.CombatManager.ActiveSkills!.Get(Assets.Load<ActiveSkillModel>(skill)).Use(ButtonState.None, []);
            game.Update(12 * Second);
            return Health - foe.State.Health.CurrentValue;
        }
    }

    private static int Promise(string hero, string skill)
    {
        var texts = File.ReadAllText(Path.Combine(Lab.AssetsFolder, "Texts", "Metagame", "Skills", $"{hero}.json"));
        var text = texts[texts.LastIndexOf($"\"{skill}\"", StringComparison.Ordinal)..];
        return int.Parse(Damage().Match(text).Groups[1].Value, CultureInfo.InvariantCulture);
    }

    [GeneratedRegex(@"(\d+) damage")]
    private static partial Regex Damage();

    private static IUnit Become(RunningGame game, string id)
    {
        foreach (var locker in Scenes.FindAll<DistrictLocker>())
            locker.Disable();
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new(id), 1)]);
        game.Services.Get<IHeroesSquadService>().TryAddMember(new(id));
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new(id));
        game.Update(Second);
        return game.Services.Get<IPlayerProvider>().Unit!;
    }

    /// Puts the hero on the street, and before him somebody who only stands there.
    private static IUnit AddFoe(RunningGame game, IUnit hero, float distance)
    {
        var services = game.Services;
        foreach (var enemy in services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray())
            enemy.Body.Destroy();
        hero.Body.Transform.Position = Street;
        hero.Health.Normalize = 1;
        game.Update(Second / 2);
        services.Get<ICameraTurner>().TurnCameraAsync(hero.Body.Position, Vector3.Forward).Forget();
        game.Update(Second / 2);
        hero.Body.Forward = Vector3.Forward;
        var brain = services.Get<IBotsBrainFactory>().Create();
        services.Get<IBotsBrainProvider>().Add(brain);
        var place = hero.Body.Position + Vector3.Forward * distance;
        var foe = services
            .Get<IUnitFactory>()
            .SpawnEnemy(services.Get<IUnitsDatabase>().Get(new("Clerk")), place, Quaternion.Look(hero.Body.Position - place), brain.Id);
        foe.IsActive = true;
        foe.State.InitHealthLimit(Health);
        game.Update(2);
        return foe;
    }
}
