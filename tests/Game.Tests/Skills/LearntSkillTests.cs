using System.Collections;
using System.Reflection;
using Korrin.Common.Metagame.Configuration;
using Korrin.Common.Metagame.Configuration.Data;
using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

/// The skills that players pay for.
public sealed class LearntSkillTests : EngineTest
{
    public LearntSkillTests() => _ = new Lab();

    /// Either an ability on one of the hero's buttons, or a passive effect.
    [Fact]
    public void Every_skill_in_the_trees_gives_the_hero_something()
    {
        var config = GameConfigFiles.Load();
        var known = Assets.Load<UnitsSkillsDictionary>("Settings/UnitsSkills");
        var ofHeroes = config.CharactersSkillSet.SelectMany(set => set.Skills.Select(skill => (Hero: set.CharacterId, Skill: skill)));
        var ofGadgets = config.GadgetsSkillSet.SelectMany(set =>
            set.Skills.Select(skill => (Hero: config.GadgetSet.First(gadget => gadget.Id == set.GadgetId).CharacterId, Skill: skill))
        );
        List<string> faults = [];
        foreach (var hero in ofHeroes.Concat(ofGadgets).GroupBy(entry => entry.Hero, entry => entry.Skill))
        {
            var decoder = known.GetDecoder(new UnitId(hero.Key))!;
            HashSet<ActiveSkillModel> behindButtons = [];
            foreach (var button in decoder.ActiveSkillsSequence!.SkillsExecutionOrderByFamily)
                Collect(button.Sequence, behindButtons);
            Collect(decoder.ActiveSkillsSequence.SkillRunsAsSequence.SelectMany(rule => rule.NextAvailableSkills), behindButtons);
            var onWalls = Assets.Find<ThirdPersonMovementSettings>($"Movement/{hero.Key}")?.WallRunningSettings;
            Collect(new[] { onWalls?.SimplyJumpWebSkill, (object?)onWalls?.JumpAwayWebSkill }, behindButtons);
            foreach (var skill in hero.Where(skill => skill.GetLevelConfig(0).LevelUpPrice is ResourcePrice { Resources.Length: > 0 }))
            {
                var models = decoder.Decoder!.GetDecodedSkill(skill.Id, 1);
                if (models.ActiveSkills.Count + models.PassiveSkills.Count == 0)
                    faults.Add($"{skill.Id} does nothing");
                faults.AddRange(
                    models
                        .ActiveSkills.Where(model => !behindButtons.Contains(model))
                        .Select(model => $"{skill.Id}: no button leads to {model.Key}")
                );
            }
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void Paper_Cuts_shows_an_effect_where_each_page_starts_also_the_learnt_one()
    {
        var cuts = Assets.Load<HexbladesBarrageSkillModel>("Skills/WizardBoy/PaperCuts");
        var more = Assets.Load<SetSkillStatsPassiveSkillModel>("Skills/WizardBoy/MorePaper").Operations;
        var learnt = more.Single(change => change.StatName == StatsUtility.RAIN_OF_HEXBLADES).DoOperation(0);
        foreach (var pages in (int[])[cuts.SpawnHexbladesCount, cuts.SpawnHexbladesCount + (int)learnt])
            Assert.Equal(
                cuts.SpawnBones.Take(pages),
                cuts.AnimationEventToSpawnBoneVfxConfig.Values.Where(look => pages >= look.SpawnOnHexbladeCount)
                    .SelectMany(look => look.BonesToSpawn)
            );
    }

    /// Collects skills, including those that other skills start.
    private static void Collect(object? part, HashSet<ActiveSkillModel> found)
    {
        if (part is ActiveSkillModel model && !found.Add(model) || part is null or string)
            return;
        if (part is IEnumerable list)
            foreach (var entry in list)
                Collect(entry, found);
        else if (part is ActiveSkillModel)
            foreach (var property in part.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
                if (
                    property.PropertyType.IsAssignableTo(typeof(ActiveSkillModel))
                    || property.PropertyType.IsAssignableTo(typeof(IEnumerable))
                )
                    Collect(property.GetValue(part), found);
    }
}
