namespace Korrin.Tests.Start;

public sealed class DebugPanelTests
{
    /// These commands end the game, block it, or log errors on purpose.
    private static readonly string[] Disturbing = ["Reset", "Generate ANR", "Test Log Level", "Prepare", "Log Crash Report Event"];

    [Fact]
    public void Players_have_no_panel()
    {
        using var game = new RunningGame().UntilPlay();
        var panel = game.Services.Get<DebugPanel>();
        if (panel.IsOffered)
            return; // a debug build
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
    public void The_sign_shows_in_the_settings_and_for_good_once_the_panel_was_open()
    {
        using var game = new RunningGame(hasPanel: true).UntilPlay();
        var panel = game.Services.Get<DebugPanel>();
        Assert.False(panel.IsTriggerEnabled);
        game.Player.Press("OpenSettings");
        game.Update(60);
        Assert.True(panel.IsTriggerEnabled);
        game.Player.Press("Back");
        game.Update(60);
        Assert.False(panel.IsTriggerEnabled);

        panel.ShowOptions();
        game.Update(2);
        panel.Hide();
        game.Update(60);
        Assert.True(panel.IsTriggerEnabled);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void What_is_typed_there_moves_nobody()
    {
        using var game = new RunningGame(hasPanel: true) { Mission = "Heavy" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body;
        game.Services.Get<DebugPanel>().ShowOptions();
        game.Update(30);
        Scenes.Find<DebugPanelView>()!.FindButton.Click();
        Assert.True(WayOf(Key.W) < 0.1f);
        game.Player.Press(Key.Escape);
        game.Update(10);
        Assert.True(WayOf(Key.W) > 1);
        Assert.NoErrors(game.Errors);

        float WayOf(Key key)
        {
            var start = hero.Position;
            game.Player.Press(key, 1);
            game.Update(60);
            return Vector3.Distance(start.Flat, hero.Position.Flat);
        }
    }

    [Fact]
    public void The_unit_in_play_is_told_in_columns()
    {
        using var game = new RunningGame(hasPanel: true).UntilPlay();
        game.Services.Get<DebugPanel>().ShowOptions();
        game.Update(2);
        var blocks = Scenes.FindAll<InfoBlock>().ToDictionary(block => block.Title.Text, block => block.Content.Text);
        Assert.Equal(["Unit", "State", "Attributes", "Active skills", "Passive skills", "Reactions"], blocks.Keys);
        var health = game.Services.Get<IPlayerProvider>().Unit!.State.Health.CurrentValue;
        Assert.StartsWith($"<color=#BCBCBC>HP: </color>            {health} / ", blocks["State"]);
        Assert.Contains("<color=#BCBCBC>WallRunning: </color>   False", blocks["State"]);
    }

    [Fact]
    public void Options_do_what_they_say()
    {
        using var game = new RunningGame(hasPanel: true) { Mission = "ThePilot" }.UntilPlay();
        var panel = game.Services.Get<DebugPanel>();
        var hero = game.Services.Get<IPlayerProvider>();

        var cash = game.State.Inventory.Cash.Amount;
        Use(CheatCategory.Inventory, "Add +100000");
        Assert.Equal(cash + 100000, game.State.Inventory.Cash.Amount);

        Use(CheatCategory.Character, "Unlock All Characters and All Skills");
        Assert.Equal(game.Services.Get<ICharacterConfiguration>().GetAllCharacters().Count, game.State.CharacterSet.Characters.Count);
        var learnt = hero.Unit!.CombatManager.ActiveSkills!.AllSkills.Count(skill => skill.IsEnabled);
        Use(CheatCategory.CharacterSkills, "Lock All");
        Assert.True(hero.Unit.CombatManager.ActiveSkills.AllSkills.Count(skill => skill.IsEnabled) < learnt);

        Use(CheatCategory.World, "Set Night");
        Assert.Equal(TimeMode.Night, game.Services.Get<ITimeModeProvider>().TimeModeSystem!.DayTimeMode.CurrentValue);
        Find(CheatCategory.TimeScale, "Time Scale").Value = 0.5f;
        game.Update();
        Assert.Equal(0.5f, Clock.Scale);

        Find(CheatCategory.World, "Go To Place").Value = "BigWheel";
        game.Update(300); // a door opens first
        Assert.True(Vector3.Distance(Places.Get(new("BigWheel")).Position, hero.Unit.Body.Position) < 10);
        Find(CheatCategory.DebugEnemies, "Spawn").Value = "Clerk";
        game.Update(10);
        Assert.True(game.Services.Get<IActiveEnemyProvider>().ActiveEnemy.Count >= 3);

        Use(CheatCategory.Player, "Can take damage");
        Assert.True(hero.Unit.HasAttribute(UnitAttributesUtility.Invulnerable));
        Find(CheatCategory.WorldPuzzles, "Solve").Value = "CandleStairs";
        Assert.Contains(new("CandleStairs"), game.State.WorldPuzzlesSet.SolvedPuzzles);
        Find(CheatCategory.Pets, "Give").Value = "Lampnewt";
        Assert.Single(game.State.Pets.Creatures);
        Find(CheatCategory.Character, "Play As").Value = "Vezi";
        game.Update(60);
        Assert.Equal("Vezi", $"{hero.Unit.Stats.Preset.Id}");

        Use(CheatCategory.Player, "KillPlayer");
        Assert.True(hero.Unit.State.IsDead);
        Assert.NoErrors(game.Errors);

        PanelOption Find(CheatCategory category, string label) =>
            panel.Options.First(option => option.Category == category && option.Label == label);
        void Use(CheatCategory category, string label) => Find(category, label).Use();
    }

    [Fact]
    public void The_story_goes_on_with_whichever_mission_is_chosen()
    {
        using var game = new RunningGame(hasPanel: true).UntilPlay();
        var mission = game.Services.Get<DebugPanel>().Options.First(option => option.Label == "Go To Mission");
        foreach (var choice in mission.Choices.Reverse())
        {
            mission.Value = choice;
            game.Update(120);
            Assert.Equal($"{choice}", mission.Text);
            Assert.True(game.Services.Get<IMainQuestService>().HasAcceptedMission(), $"{choice} has not begun.");
        }
        Assert.NoErrors(game.Errors);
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
            Assert.NoErrors(game.Errors);
        }
        using var next = new RunningGame(values).UntilLogin();
        Assert.True(next.IsLoggedIn);
        Assert.NoErrors(next.Errors);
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
                if (!option.OnlyUp)
                    option.Step(-1);
                break;
            case PanelOptionKind.Choice when option.Choices is [var first, ..]:
                option.Value = first;
                break;
        }
    }
}
