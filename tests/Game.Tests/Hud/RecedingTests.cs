using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

/// Parts of the HUD that are not needed disappear as a whole.
public sealed class RecedingTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    public RecedingTests()
    {
        _game.SendTo("LongAvenue");
        _game.Update(400);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Attack", 1)]
    [InlineData("FreePointer", 1)]
    [InlineData("Jump", 0)]
    public void At_rest_it_is_gone_and_comes_back_for_who_does_more_than_travel(string action, float alpha)
    {
        var groups = Scenes.FindAll<Receding>().Where(part => part.IsWorking).Select(part => part.Get<UiGroup>()).ToArray();
        Assert.NotEmpty(groups);
        Assert.All(groups, group => Assert.Equal(0, group.Alpha));
        _game.Player.Hold(action);
        _game.Update(12);
        Assert.All(groups, group => Assert.Equal(alpha, group.Alpha));
    }

    [Fact]
    public void Whose_hands_are_bound_sees_no_buttons_whatever_was_pressed()
    {
        _game.Player.Press("Attack");
        _game.Update(12);
        _game.Services.Get<IPlayerProvider>().Unit!.Input.SetActiveInput(false);
        _game.Update(30);
        Assert.All(Scenes.FindAll<Receding>().Where(part => part.IsWorking), part => Assert.Equal(0, part.Get<UiGroup>().Alpha));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_small_talk_goes_with_who_leaves_the_picture(bool isSmallTalk)
    {
        var eye = Graphics.MainCamera!.Transform;
        var speaker = new SceneObject("Passer").Transform;
        var hints = _game.Services.Get<IUiHintService>();
        speaker.Position = eye.Position + eye.Forward * 6;
        if (isSmallTalk)
            hints.ShowSmallTalk(speaker, new("Nice day."), 10, default);
        else
            hints.ShowBubbleMessage(speaker, new("Nice day."), 10, default);
        _game.Update(5);
        var bubble = Scenes.FindAll<WorldSpeechBubbleView>().Single(view => view.ViewModel?.MessageId.Value == "Nice day.");
        Assert.True(bubble.IsRead);
        speaker.Position = eye.Position + eye.Right * 6;
        _game.Update(5);
        Assert.Equal(!isSmallTalk, bubble.IsRead);
    }
}
