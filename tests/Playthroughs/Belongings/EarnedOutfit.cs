using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Belongings;

public sealed class EarnedOutfit
{
    [Fact]
    public void Comes_nearer_with_each_use_of_the_skill_and_with_whom_it_sends_home()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        new Situation
        {
            Hero = "WizardBoy",
            IsLearnt = true,
            Foes = ["Clerk", "Clerk"],
        }.Arrange();
        game.Update(120);
        var footnotes = game.State.CharacterSkinUnlockerSet.GoalUnlockers.Single(goal =>
            goal.CharacterSkinId == new CharacterSkinId("wizard_boy_footnotes")
        );
        for (var i = 0; i < 3600 && footnotes.Goals[1].Current == 0; i++)
        {
            if (i % 60 == 0)
                game.Player.Press("Web");
            game.Update();
        }
        Assert.InRange(footnotes.Goals[0].Current, 1, 20);
        Assert.InRange(footnotes.Goals[1].Current, 1, 2);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Comes_nearer_with_each_rocket_that_hits()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        new Situation
        {
            Hero = "RidiVir",
            IsLearnt = true,
            Foes = ["Clerk", "Clerk"],
        }.Arrange();
        game.Update(120);
        var night = game.State.CharacterSkinUnlockerSet.GoalUnlockers.Single(goal =>
            goal.CharacterSkinId == new CharacterSkinId("ridi_vir_rocket_night")
        );
        for (var i = 0; i < 1800 && night.Goals.Single().Current == 0; i++)
        {
            if (i % 60 == 0)
                game.Player.Press("Web");
            game.Update();
        }
        game.Update(30); // the second rocket arrives a moment later
        Assert.InRange(night.Goals.Single().Current, 30, 300);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Brings_its_own_hat_and_the_won_one_goes_with_everyday_clothes()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var hat = new EquipmentId("Hat_Green");
        new Situation { Hero = "WizardMain" }.Arrange();
        game.Services.Get<IContentService>().TryApplyContent(new CharacterSkinContent(new("wizard_main_sunday_best")));
        game.Services.Get<IEquipmentService>().TryAddEquipment(hat, equipImmediately: true);
        foreach (var (outfit, isWorn) in new[] { ("wizard_main_sunday_best", false), ("wizard_main_purple", true) })
        {
            game.Services.Get<ICharacterSkinService>().SelectSkin(new(outfit));
            game.Update(10);
            Assert.Equal(isWorn, IsWorn());
        }
        Assert.NoErrors(game.Errors);

        bool IsWorn() => game.Services.Get<IPlayerProvider>().Unit!.Equipment!.HasEquipment(hat);
    }
}
