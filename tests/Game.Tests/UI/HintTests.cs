namespace Korrin.Tests.UI;

public class HintTests
{
    [Fact]
    public void Whoever_tells_something_is_not_interrupted()
    {
        using var game = new Interface();
        var hints = game.Get<IUiHintService>();
        var bubbles = game.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(true).Bubbles;
        var teller = new SceneObject("Teller");
        var passer = new SceneObject("Passer");

        hints.ShowBubbleMessage(passer.Transform, new("Nice day."), 10, default);
        Assert.Single(bubbles);
        hints.ShowBubbleMessageAsync(teller.Transform, new("Listen."), 1, default, isTold: true).Forget();
        hints.ShowBubbleMessage(passer.Transform, new("Or not."), 10, default);
        Assert.Equal("Listen.", Assert.Single(bubbles).MessageId.Value);

        game.Update(1.2f);
        hints.ShowBubbleMessage(passer.Transform, new("It was nice."), 10, default);
        hints.ShowBubbleMessageAsync(passer.Transform, new("It was."), 10, default, default).Forget();
        Assert.Equal("It was.", Assert.Single(bubbles).MessageId.Value);

        game.Get<ISignalObserver>().Fire(new MissionRestartSignal(MissionRestartReason.None));
        Assert.Empty(bubbles);
        Assert.NoErrors(game.Errors);
    }
}
