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
        var promised = game.Services.Get<IRandomSkillService>().GetRandomSkills(3).Select(skill => skill.Id).ToList();

        content.ApplyContent([new SkillContent(new("Zidavo_Stamp"), 1), new CharacterContent(new("HackerGirl"), 1)]);
        content.ApplyContent([new SkillContent(promised[0], 1)]);
        content.ApplyContent([new CharacterRandomSkillContent()]);

        var next = promised.Skip(1).First(id => id != new SkillId("Zidavo_Stamp"));
        Assert.True(game.Services.Get<ISkillProvider>().Get(next).IsObtained, $"{next} was promised.");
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
