using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

public sealed class SpeechBubbleTests
{
    /// The picture turns, and with it the side of the bubble on which the speaker is.
    [Fact]
    public void The_tail_never_lies_over_the_words()
    {
        using var game = new RunningGame().UntilPlay();
        var eye = Graphics.MainCamera!.Transform;
        var speaker = new SceneObject("Passer").Transform;
        speaker.Position = eye.Position + eye.Forward * 6;
        game.Services.Get<IUiHintService>().ShowBubbleMessage(speaker, new("Nice day."), 60, default);
        game.Update(5);
        var bubble = Scenes.FindAll<WorldSpeechBubbleView>().Single(view => view.ViewModel?.MessageId.Value == "Nice day.");
        var words = bubble.TextLocalization.Get<UiBox>().Size / 2;
        var sides = new HashSet<int>();
        for (var turn = 0; turn <= 720; turn += 40)
        {
            speaker.Position = eye.Position + (eye.Forward + eye.Right.Turned(turn) + eye.Up * MathF.Sin(turn)) * 6;
            for (var i = 0; i < 12; i++)
            {
                game.Update();
                if (!bubble.Tail.SceneObject.IsActive)
                    continue;
                var at = bubble.Tail.Offset;
                sides.Add(MathF.Abs(at.X) > words.X ? MathF.Sign(at.X) : 0);
                Assert.False(MathF.Abs(at.X) < words.X && MathF.Abs(at.Y) < words.Y, $"The tail hangs at {at:0} among the words.");
            }
        }
        Assert.Equal(3, sides.Count);
    }
}
