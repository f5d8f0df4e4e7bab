using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class WornGadget
{
    [Fact]
    public void What_runs_out_by_itself_shows_how_much_is_left()
    {
        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        using var game = new RunningGame(new FileValues(file)) { Mission = "Heave" }.UntilPlay();
        var content = game.Services.Get<IContentService>();
        content.ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        content.ApplyContent([new GadgetContent(new("QuayKnuckles"), equipImmediately: true)]);
        game.Services.Get<IHeroesSquadService>().TryAddMember(new("Vezi"));
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new("Vezi"));
        game.Update(60);

        var buttons = game.Services.Get<IPopupProvider>().Get<InputPopupViewModel>(asSingle: true).Skills;
        var knuckles = Assert.Single(buttons, button => button.SkillFamily.Value == "QuayKnuckles");
        Assert.Equal(SkillCooldownType.PassiveCooldown, knuckles.CooldownType.Value);
        knuckles.Press.Execute("QuayKnuckles");
        game.Update(10);
        Assert.NoErrors(game.Errors);
        foreach (var left in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(file) + "*"))
            File.Delete(left);
    }
}
