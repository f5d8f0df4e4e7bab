using System.Globalization;
using System.Text.RegularExpressions;
using Korrin.Common.Metagame.Configuration;
using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed partial class PromisedDamageTests : EngineTest
{
    /// The greatest deviation of an attack that consists of many small hits.
    private const int Rounding = 2;

    private const int Health = 5000;

    [Theory]
    [InlineData("Zidavo", "Zidavo_ComeHere")]
    [InlineData("Zidavo", "Zidavo_Lasso")]
    [InlineData("Zidavo", "Zidavo_PassingBy")]
    [InlineData("Zidavo", "Zidavo_KneePost")]
    [InlineData("Vezi", "Vezi_WholeQuay")]
    [InlineData("Ruvizuri", "Ruvizuri_CurtainCall")]
    [InlineData("Ruror", "Ruror_Stay")]
    [InlineData("Ruror", "Ruror_Undertow", "Ruror_Stay")]
    [InlineData("Ruror", "Ruror_HighTide")]
    [InlineData("HackerGirl", "HackerGirl_Fetch")]
    [InlineData("WizardBoy", "WizardBoy_PaperCuts")]
    public void An_enemy_loses_what_the_skill_says(string hero, string skill, string? promisedBy = null)
    {
        Course.Build();
        var fight = new Fight(new(), hero);
        var enemy = fight.AddEnemy(Vector3.Forward * 3, Health);
        Play(0.5f);
        fight.Hero.State.SetSkillEnergy(100);
        var stats = GameConfigFiles.Load().GetCharacterConfig(new(hero)).GetLevelConfig(1).Stats;
        fight.Hero.Stats.DynamicStats.AddStat(stats.Single(stat => stat.Name == StatsUtility.BASE_DAMAGE_MULTIPLIER));
        var learnt = Assets.Load<UnitsSkillsDictionary>("Settings/UnitsSkills").GetDecoder(new UnitId(hero))!.Decoder!;
        var used = fight.Hero.CombatManager.ActiveSkills!.Add(learnt.GetDecodedSkill(new(skill), 1).ActiveSkills[0]);
        used.Use(ButtonState.None, []);
        // The player presses on, for skills that go on with each press.
        for (var press = 0; press < 3; press++)
        {
            Play(0.4f);
            used.TryContinue(ButtonState.Press);
        }
        Play(6);
        var promise = Promise(hero, promisedBy ?? skill);
        Assert.InRange(Health - enemy.State.Health.CurrentValue, promise - Rounding, promise + Rounding);
    }

    private static int Promise(string hero, string skill)
    {
        var texts = File.ReadAllText(Path.Combine(Lab.AssetsFolder, "Texts", "Metagame", "Skills", $"{hero}.json"));
        var text = texts[texts.LastIndexOf($"\"{skill}\"", StringComparison.Ordinal)..];
        return int.Parse(Damage().Match(text).Groups[1].Value, CultureInfo.InvariantCulture);
    }

    [GeneratedRegex(@"(\d+) damage")]
    private static partial Regex Damage();

    private void Play(float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Host.Update();
    }
}
