using Korrin.Tests.Start;

namespace Korrin.Tests.UI;

public sealed class PadLostTests
{
    [Fact]
    public void Whoever_played_by_gamepad_or_begins_with_one_sees_its_signs_from_the_start()
    {
        var values = new MemoryValues();
        foreach (
            var (kind, next) in ((InputKind, Key)[])
                [(InputKind.Pad, Key.V), (InputKind.KeyboardAndMouse, Key.PadBack), (InputKind.Pad, Key.V)]
        )
        {
            using var game = new RunningGame(values);
            game.Update(2);
            Assert.Equal(kind, Input.Kind);
            game.Player.Press(next);
            game.Update(2);
        }
    }

    [Fact]
    public void The_game_waits_for_a_player_whose_gamepad_is_gone()
    {
        using var game = new RunningGame().UntilPlay();
        var heard = new List<string>();
        game.Player.Move(new(0, -1)); // ahead is a counter
        game.Update(30);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Player.HasPad = false;
        game.Update(2);
        var place = hero.Body.Position;
        game.Services.Get<IInputManager>().States.OnSetState += (action, state, _) => heard.Add($"{action} {state}");
        foreach (var button in (string[])["NextHero", "Attack", "Interaction"])
        {
            game.Player.Press(button);
            game.Update(20);
        }
        Assert.Equal((0, place), (Clock.Scale, hero.Body.Position));

        game.Player.Press(Key.Space);
        game.Update(20);
        Assert.Equal(1, Clock.Scale);
        Assert.Empty(heard); // neither what was pressed before the window, nor the key that closed it
        game.Player.HasPad = true;
        game.Update(30);
        Assert.True(Vector3.Distance(place, hero.Body.Position) > 1);
    }
}
