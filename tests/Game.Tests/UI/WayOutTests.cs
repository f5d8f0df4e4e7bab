using Korrin.Tests.Start;

namespace Korrin.Tests.UI;

/// Every window can be left again, with any of the input devices alone.
public sealed class WayOutTests
{
    private const int MostTries = 12;
    private static readonly Key[] Keys = [Key.Escape, Key.Enter];
    private static readonly Key[] PadKeys = [Key.PadEast, Key.PadSouth];

    [Theory]
    [InlineData("mouse")]
    [InlineData("keys")]
    [InlineData("pad")]
    public void Every_window_can_be_left_by(string hands)
    {
        using var game = new RunningGame().UntilPlay();
        var traps = new List<string>();
        var windows = Windows.All(game.Services);
        // The last two close only when the code that has opened them gets a response, and here there is none.
        foreach (
            var window in windows.Where(window =>
                window is not (BattleScreenViewModel or RespawnViewModel or ArenaMissionCompleteViewModel)
            )
        )
        {
            if (hands == "pad")
                game.Player.Press(Key.PadBack); // the focus goes to the buttons over the world
            game.Update(10);
            Windows.Show(game.Services, window);
            game.Update(150); // some stay a moment
            // While the game is running, there is nothing to leave.
            if (Clock.Scale == 0 && Shown().Count > 0 && !Leave(game, hands))
                traps.Add($"{window.GetType().Name}: {string.Join(", ", Shown().Select(control => control.SceneObject.Name))}");
            foreach (var other in windows)
                other.Hide.Execute(null);
            game.Services.Get<IUINavigator>().Show<BattleScreenViewModel>();
            game.Update(30);
            if (Clock.Scale == 0 || Ui.Focus is not null)
                traps.Add($"After {window.GetType().Name} one does not play on, but stands at {Ui.Focus?.Name ?? "nothing"}.");
        }
        Assert.True(traps.Count == 0, string.Join("\n", traps));
    }

    [Theory]
    [InlineData(Key.PadSouth, Key.PadEast)]
    [InlineData(Key.Enter, Key.Escape)]
    public void No_takes_back_the_question_before_it_closes_the_window(Key yes, Key no)
    {
        using var game = new RunningGame().UntilPlay();
        game.Player.Press("OpenSettings");
        game.Update(60);
        var button = Scenes.Find<SettingsPopupView>()!.QuitButton;
        var face = button.Get<ButtonFace>();
        var calm = face.Text;
        Ui.Focus = button.SceneObject;
        game.Player.Press(yes);
        game.Update(5);
        Assert.NotEqual(calm, face.Text);
        game.Player.Press(no);
        game.Update(60);
        Assert.Equal((calm, 0), (face.Text, Clock.Scale));
        game.Player.Press(no);
        game.Update(60);
        Assert.Equal(1, Clock.Scale);
    }

    /// Windows that are opened from a window must have a way out, too.
    private static bool Leave(RunningGame game, string hands)
    {
        for (var i = 0; i < MostTries && Clock.Scale == 0; i++)
        {
            if (hands == "mouse")
            {
                var buttons = Shown();
                if (buttons.Count == 0)
                    return false;
                game.Player.Point(buttons[IsWayBack(buttons[0]) ? 0 : i % buttons.Count].Get<UiBox>().ScreenArea.Center);
                game.Update(2);
                game.Player.Press(Key.MouseLeft);
            }
            else
            {
                var keys = hands == "pad" ? PadKeys : Keys;
                game.Player.Press(keys[i % keys.Length]);
            }
            game.Update(60);
        }
        return Clock.Scale > 0;
    }

    /// The visible controls, buttons for going back first.
    private static List<UiControl> Shown() =>
        [
            .. Scenes
                .FindAll<UiControl>()
                .Where(control =>
                    control.CanBeUsed
                    && control.Find<UiBox>() is { IsInFront: true } box
                    && new Rect(Vector2.Zero, Screen.Size).Contains(box.ScreenArea.Center)
                )
                .OrderByDescending(IsWayBack),
        ];

    private static bool IsWayBack(UiControl control) => control.Find<KeyClick>()?.Keys.Contains(Key.Escape) == true;
}
