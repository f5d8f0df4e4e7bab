using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class SurpriseSkillTests
{
    /// The other side of the same page also gives a skill, and a new hero adds many that could be learnt.
    [Fact]
    public void A_surprise_is_one_of_those_promised_whatever_is_learnt_before_it_is_taken()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var content = game.Services.Get<IContentService>();
        var surprises = game.Services.Get<IRandomSkillService>();
        var skills = game.Services.Get<ISkillProvider>();
        var promised = surprises.GetRandomSkills(3).Select(skill => skill.Id).ToList();

        content.ApplyContent([new SkillContent(new("Zidavo_Stamp"), 1), new CharacterContent(new("HackerGirl"), 1)]);
        // A mission gives a surprise, too.
        content.ApplyContent([new SkillContent(surprises.GetRandomSkills(1)[0].Id, 1)]);
        var next = promised.First(id => !skills.Get(id).IsObtained);
        content.ApplyContent([new CharacterRandomSkillContent()]);

        Assert.True(skills.Get(next).IsObtained, $"{next} was promised.");
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_surprise_is_not_for_a_hero_who_is_only_lent()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var content = game.Services.Get<IContentService>();
        foreach (var hero in game.Services.Get<ICharacterProvider>().GetObtained())
            content.ApplyContent([
                .. game.Services.Get<ICharacterSkillConfiguration>().GetAllSkills(hero.Id).Select(skill => new SkillContent(skill, 1)),
            ]);
        content.ApplyContent([new TemporaryCharacterContent(new("Ruvizuri"), 1)]);
        Assert.True(content.IsOwned(new CharacterRandomSkillContent()), "Ruvizuri would take the skill with her.");
    }
}
