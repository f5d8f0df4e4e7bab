using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class TutorialTests
{
    [Fact]
    public void In_the_first_fight_an_arrow_stands_at_evade_until_the_player_has_done_it()
    {
        using var game = new RunningGame().UntilPlay();
        var arrow = game.Services.Get<IWindowModelsFactory>().Build<TutorialPopupViewModel>(asSingle: true).Arrow;
        var attributes = game.Services.Get<IPlayerProvider>().Unit!.State.Attributes;
        var tutorials = game.Services.Get<ITutorialService>();
        Assert.False(arrow.IsVisible.Value);

        attributes.TryApply(UnitAttributesUtility.InBattle);
        game.Update(5);
        Assert.True(arrow.IsVisible.Value);
        attributes.TryRemove(UnitAttributesUtility.InBattle);
        game.Update(5);
        Assert.Equal((false, false), (arrow.IsVisible.Value, tutorials.IsSequenceCompleted(new("Evade"))));

        attributes.TryApply(UnitAttributesUtility.InBattle);
        game.Update(5);
        attributes.TryApply(UnitAttributesUtility.Evading);
        game.Update(5);
        Assert.Equal((false, true), (arrow.IsVisible.Value, tutorials.IsSequenceCompleted(new("Evade"))));
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }
}
