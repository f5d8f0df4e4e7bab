namespace Korrin.Tests.Start;

public sealed class DebugPanelTests
{
    /// They end the game, hold it up, or log errors to be seen.
    private static readonly string[] Disturbing = ["Reset", "Generate ANR", "Test Log Level", "Prepare", "Log Crash Report Event"];

    [Fact]
    public void Players_have_no_panel()
    {
        using var game = new RunningGame().UntilPlay();
        var panel = game.Services.Get<DebugPanel>();
        if (panel.IsOffered) return; // a debug build
        game.Player.Press("ShowCheats");
        game.Update(30);
        Assert.False(panel.IsVisible);
        Assert.Null(Scenes.Find<DebugPanelView>());
        Assert.Empty(panel.Options);
    }

    [Fact]
    public void A_key_opens_the_panel_and_every_option_can_be_used_without_an_error()
    {
        using var game = new RunningGame(hasPanel: true).UntilPlay();
        var panel = game.Services.Get<DebugPanel>();
        foreach (var isVisible in (bool[])[true, false, true])
        {
            game.Player.Press("ShowCheats");
            game.Update(30);
            Assert.Equal(isVisible, panel.IsVisible);
        }

        var failures = new List<string>();
        foreach (var option in panel.Options.Where(option => !Disturbing.Contains(option.Label)))
        {
            Use(option);
            game.Update(20);
            _ = option.Text;
            failures.AddRange(game.Errors.Select(error => $"{option.Category} {option.Label}: {error}"));
            game.Errors.Clear();
        }
        Assert.Empty(failures);

        game.Player.Press(Key.Escape); // also under a window that stops the game
        game.Update(30);
        Assert.False(panel.IsVisible);
    }

    [Fact]
    public void Who_resets_the_game_begins_a_new_one()
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values, hasPanel: true).UntilPlay())
        {
            game.Services.Get<InventoryCheatOptions>().AddBig();
            game.Services.Get<ResetGameCheatOptions>().ResetGame();
            game.Update(3);
            Assert.True(App.Quitting.IsCancellationRequested);
            Assert.Empty(game.Errors);
        }
        using var next = new RunningGame(values).UntilLogin();
        Assert.True(next.IsLoggedIn);
        Assert.Empty(next.Errors);
        Assert.True(next.State.Inventory.Cash.Amount < 100000);
    }

    private static void Use(PanelOption option)
    {
        switch (option.Kind)
        {
            case PanelOptionKind.Button:
                option.Use();
                break;
            case PanelOptionKind.Switch:
                option.Use();
                option.Use();
                break;
            case PanelOptionKind.Number:
                option.Step(1);
                if (!option.OnlyUp) option.Step(-1);
                break;
            case PanelOptionKind.Choice when option.Choices is [var first, ..]:
                option.Value = first;
                break;
        }
    }
}
