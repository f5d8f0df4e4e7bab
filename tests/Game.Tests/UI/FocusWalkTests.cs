using Korrin.Tests.Start;

namespace Korrin.Tests.UI;

/// A player without a pointer.
public sealed class FocusWalkTests
{
    private static readonly Key[] Ways = [Key.PadUp, Key.PadDown, Key.PadLeft, Key.PadRight];

    [Fact]
    public void A_gamepad_reaches_every_button_of_every_window()
    {
        using var game = new RunningGame().UntilPlay();
        var faults = new List<string>();
        var windows = Windows.All(game.Services);
        foreach (var window in windows)
        {
            game.Player.Press(Key.PadBack); // takes the pad, and opens the menu over the world
            game.Update(10);
            if (window is not BattleScreenViewModel)
            {
                Windows.Show(game.Services, window);
                game.Update(70);
                for (var i = 0; i < 200 && (Ui.Focus is null || !Ui.IsOn); i++)
                    game.Update(); // one shows off first
            }
            // While playing, the buttons have keys of their own, and on a painting the stick draws.
            if (Clock.Scale == 0 && window is not HyperCasualGraffitiPopupViewModel)
                Walk(window.GetType().Name);
            foreach (var other in windows)
                other.Hide.Execute(null);
            game.Services.Get<IUINavigator>().Show<BattleScreenViewModel>();
            Ui.Focus = null;
            game.Update(30);
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Walk(string window)
        {
            var missing = Scenes.FindAll<UiControl>().Where(IsShown).Select(control => control.SceneObject).ToHashSet();
            if (Ui.Focus is not { } start)
                faults.Add($"{window} has no focus.");
            else
            {
                // Keys that press a button don't move the focus.
                var ways = Ways.Except(Scenes.FindAll<KeyClick>().SelectMany(keys => keys.Keys)).ToArray();
                var next = new Queue<SceneObject>([start]);
                missing.Remove(start);
                while (missing.Count > 0 && next.TryDequeue(out var at))
                {
                    foreach (var way in ways)
                    {
                        Ui.Focus = at;
                        game.Player.Press(way, 0.01f);
                        game.Update(2);
                        faults.AddRange(
                            FalsePromises().Select(face => $"{window}: {face.SceneObject.Name} shows a key that goes elsewhere.")
                        );
                        if (Ui.Focus is { } there && missing.Remove(there))
                            next.Enqueue(there);
                    }
                }
            }
            faults.AddRange(
                Scenes
                    .FindAll<KeyClick>()
                    .Where(keys =>
                        keys.Find<ButtonFace>() is { Action.Length: > 0 } face
                        && Input.Action(face.Action).Bindings.Any(binding => !keys.Keys.Contains(binding.Key))
                    )
                    .Select(keys => $"{window}: {keys.SceneObject.Name} shows a key that does not press it.")
            );
            faults.AddRange(
                missing.Select(control => $"{window}: nothing leads to {control.Transform.Parent?.SceneObject.Name}/{control.Name}.")
            );
        }
    }

    [Fact]
    public void Up_leads_to_the_row_above_from_wherever_one_is_in_a_row()
    {
        using var game = new RunningGame().UntilPlay();
        game.Player.Press(Key.PadBack);
        game.Update(10);
        game.Services.Get<IWindowProvider>().GetPopup<SettingsPopupViewModel>(asSingle: true).Show.Execute(null);
        game.Update(70);
        var tabs = Scenes.FindAll<UiControl>().Where(control => control.Transform.Parent?.SceneObject.Name == "Levels").ToArray();
        Assert.Equal(4, tabs.Length);
        foreach (var tab in tabs)
        {
            Ui.Focus = tab.SceneObject;
            game.Player.Press(Key.PadUp, 0.01f);
            game.Update(2);
            Assert.Equal("AutoBattle", Ui.Focus?.Transform.Parent?.SceneObject.Name);
        }
    }

    [Fact]
    public void Nothing_is_leapt_over_on_the_way_from_a_shelf_s_name_to_its_goods()
    {
        using var game = new RunningGame().UntilPlay();
        game.Player.Press(Key.PadBack);
        game.Update(10);
        game.Services.Get<IWindowProvider>().GetPopup<ShopPopupViewModel>(asSingle: true).TryShow.Execute(null);
        game.Update(70);
        Ui.Focus = Scenes.Find<ShopCategoryButton>()!.Button.SceneObject;
        game.Player.Press(Key.PadRight, 0.01f);
        game.Update(2);
        Assert.Equal(Scenes.Find<RegularShopSlot>()!.AdsButton.SceneObject, Ui.Focus);
    }

    [Fact]
    public void A_leaning_column_is_entered_at_its_top()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        game.Services.Get<IWindowProvider>().GetPopup<ShopPopupViewModel>(asSingle: true).TryShow.Execute(null);
        game.Update(70);
        var buttons = Scenes.Find<ShopPopupView>()!.FindAll<Button>(In.Children);
        Ui.Focus = buttons.Single(button => button.SceneObject.Name == "Back").SceneObject;
        game.Player.Press(Key.PadDown, 0.01f);
        game.Update(2);
        Assert.Equal(Scenes.Find<ShopCategoryButton>()!.Button.SceneObject, Ui.Focus);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_comes_up_keeps_the_focus_from_a_running_stick_and_from_what_it_covers(bool isPointedAway)
    {
        using var game = new RunningGame().UntilPlay();
        game.Player.Move(-Vector2.UnitX);
        game.Update(10);
        game.Services.Get<IPopupProvider>().Show<UnlockBattlePassViewModel>(null, true);
        game.Update(20);
        if (isPointedAway)
            Ui.Focus = Scenes.Find<HudFocus>()!.First;
        game.Update(90);
        Assert.Equal("Next", Ui.Focus?.Name);

        game.Player.Move(Vector2.Zero);
        game.Update(2);
        game.Player.Move(-Vector2.UnitX);
        game.Update(2);
        Assert.Equal("Later", Ui.Focus?.Name);
    }

    [Fact]
    public void Over_the_world_the_focus_begins_at_the_button_that_a_lesson_points_at()
    {
        using var game = new RunningGame().UntilPlay();
        var logbook = Scenes.Find<HudFocus>()!.First.Transform.Parent!.Find<BattlePassButtonView>(In.AllChildren)!;
        logbook.SceneObject.IsActive = true;
        game.Update(2);
        logbook.Get<TutorialTargetObjectView>().PlayAnimation();
        game.Player.Press(Key.PadBack);
        game.Update(10);
        Assert.Equal(logbook.SceneObject, Ui.Focus);
    }

    /// Buttons that show the key for pressing the focused widget, but are not focused.
    private static IEnumerable<ButtonFace> FalsePromises() =>
        Scenes
            .FindAll<ButtonFace>()
            .Where(face =>
                face is { IsWorking: true, ShowsKey: true }
                && KeyCap.KeyOf(face.Action) == Key.PadSouth
                && Ui.Focus is { } focus
                && !face.Transform.IsWithin(focus.Transform)
            );

    /// A button with its own key needs no focus.
    private static bool HasItsOwnKey(UiControl control) =>
        !control.TakesFocus
        && (
            control.Find<KeyClick>()?.Keys.Any(key => key >= Key.PadSouth) == true
            || control.Find<ButtonFace>() is { Action.Length: > 0 } face
                && Input.Action(face.Action).Bindings.Any(binding => binding.Key.IsOnPad)
        );

    /// The purse has an additional button for pointers only. The shop can also be reached by a focusable one.
    private static bool LeadsToTheShopAgain(UiControl control) => control.Find<ResourcesPopupView>(In.Parents) is not null;

    private static bool IsShown(UiControl control) =>
        control.CanBeUsed
        && !HasItsOwnKey(control)
        && !LeadsToTheShopAgain(control)
        && control.Find<UiBox>() is { IsInFront: true } box
        && new Rect(Vector2.Zero, Screen.Size).Contains(box.ScreenArea.Center);
}
