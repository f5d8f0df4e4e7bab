using Art.Cast;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

public sealed class SpeechBubbleTests
{
    /// When the camera turns, the speaker changes to the other side of the bubble.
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

    /// A head that touches the upper edge of the picture leaves no room above it.
    [Fact]
    public void A_bubble_stands_beside_a_head_that_has_no_room_above()
    {
        using var game = new RunningGame().UntilPlay();
        var camera = Graphics.MainCamera!;
        var eye = camera.Transform;
        var speaker = new SceneObject("Friend");
        speaker.Add(new Figure { Costume = Assets.Load<Costume>("Figg") });
        speaker.Transform.Position = eye.Position + eye.Forward.Flat * 5 - Vector3.Up * 2;
        game.Update(10);
        var chin = speaker.Find<Figure>()!.HeadHeight;
        while (camera.ToView(At(chin + 0.3f)).Y < 0.85f)
            speaker.Transform.Position += Vector3.Up * 0.05f;
        game.Services.Get<IUiHintService>().SayAsync(speaker.Transform, new("Nice day.")).Forget();
        game.Update(30);
        var bubble = Scenes.FindAll<WorldSpeechBubbleView>().Single(view => view.ViewModel?.MessageId.Value == "Nice day.");
        var canvas = bubble.Find<Canvas>(In.Parents)!.Size;
        foreach (var height in new[] { chin + 0.15f, chin - 0.3f })
            Assert.False(bubble.Area.Contains(Bearing.Find(camera, At(height), canvas)), $"The bubble covers what is {height} m high.");

        Vector3 At(float height) => speaker.Transform.Position + Vector3.Up * height;
    }

    /// Otherwise the text would hang over a wall without a visible speaker. Texts of the story are always shown.
    [Fact]
    public void Chat_is_read_only_while_no_wall_hides_who_chats()
    {
        using var game = new RunningGame().UntilPlay();
        var eye = Graphics.MainCamera!.Transform;
        var speaker = new SceneObject("Friend");
        speaker.Add(new Figure { Costume = Assets.Load<Costume>("Figg") });
        speaker.Transform.Position = eye.Position + eye.Forward.Flat * 9 - Vector3.Up;
        game.Update(10);
        var hints = game.Services.Get<IUiHintService>();
        hints.ShowBubbleMessageAsync(speaker.Transform, new("Nice day."), 60, Vector3.Up * 2, isChat: true).Forget();
        game.Update(60);
        Assert.Equal(1, Alpha("Nice day."));

        var wall = new SceneObject("Wall") { Layer = Layer.Named("Environment") };
        wall.Transform.Place = new(speaker.Transform.Position - eye.Forward, eye.Rotation);
        wall.Add(new Collider { Shape = Shape.Box(new(8, 8, 0.2f)) });
        game.Update(60);
        Assert.Equal(0, Alpha("Nice day."));
        hints.ShowBubbleMessageAsync(speaker.Transform, new("Behind you."), 60, Vector3.Up * 2).Forget();
        game.Update(60);
        Assert.Equal(1, Alpha("Behind you."));

        static float Alpha(string words) =>
            Scenes.FindAll<WorldSpeechBubbleView>().Single(view => view.ViewModel?.MessageId.Value == words).Get<UiGroup>().Alpha;
    }
}
