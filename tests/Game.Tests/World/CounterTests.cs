using Korrin.Tests.Start;

namespace Korrin.Tests.World;

/// The shops of the Village, used with keys alone.
public sealed class CounterTests
{
    private readonly MemoryValues _saved = new();

    [Fact]
    public void A_broom_is_bought_taken_along_and_still_there_the_next_day()
    {
        using (var game = Begin())
        {
            game.State.Inventory.Cash = new(1600);
            GoTo(game, "Brooms");
            Press(game, "Interaction");
            var shop = game.Services.Get<IEquipmentShop>();
            var popup = game.Services.Get<IWindowProvider>().GetPopup<SimpleShopPopupViewModel>(asSingle: true);
            Assert.Equal(
                ("Broom_Harbour", "1,500", SimpleShopActionButtonState.Buy),
                (popup.Title.Value, popup.PriceLabel.Value, popup.ButtonState.Value)
            );

            Press(game, "Interaction"); // once too often
            Press(game, "Jump");
            Assert.Equal((1600, SimpleShopActionButtonState.Buy), (game.State.Inventory.Cash.Amount, popup.ButtonState.Value));
            Press(game, "Right"); // too dear
            Press(game, "Buy");
            Press(game, "Buy");
            Assert.Equal(1600, game.State.Inventory.Cash.Amount);
            Press(game, "Right"); // not for everybody
            Press(game, "Buy");
            Assert.Equal(("Broom_FirstMate", SimpleShopActionButtonState.Locked), (popup.Title.Value, popup.ButtonState.Value));

            Press(game, "Right");
            Press(game, "Buy"); // only asks
            Press(game, "Escape"); // answers with no, and stays at the counter
            Press(game, "Buy");
            Assert.Equal(1600, game.State.Inventory.Cash.Amount);
            Press(game, "Buy");
            Assert.Equal((100, SimpleShopActionButtonState.Equip), (game.State.Inventory.Cash.Amount, popup.ButtonState.Value));
            Press(game, "Buy");
            Assert.True(shop.IsEquipped(new("Broom_Harbour")));
            Press(game, "Escape");
            var hero = game.Services.Get<IPlayerProvider>().Unit!;
            Assert.True(hero is { Input.IsActive: true, State.IsCinematicPlaying: false });
            Assert.False(hero.HasAttribute(UnitAttributesUtility.Invulnerable));
            Assert.NoErrors(game.Errors);
        }
        using (var game = Begin())
        {
            Assert.Equal(new("Broom_Harbour"), game.Services.Get<IEquipmentService>().ActiveBroom);
            GoTo(game, "Brooms");
            Press(game, "Interaction");
            Press(game, "Buy"); // leaves it there: the oar comes back
            Assert.Equal(new("Broom_OldOar"), game.Services.Get<IEquipmentService>().ActiveBroom);
            Assert.NoErrors(game.Errors);
        }
    }

    /// The player cannot leave this counter, but can open the settings there.
    [Fact]
    public void The_first_wand_costs_nothing_and_one_press()
    {
        // The game begins at the counter.
        using var game = new RunningGame(_saved) { Mission = "RoomToLet", Stage = 2 }.UntilLogin();
        game.Update(450);
        var views = game.Services.Get<IViewNavigationTrackingService>();
        foreach (var next in new[] { "SettingsPopupViewMediator", "SimpleShopPopupViewMediator" })
        {
            Press(game, "Escape");
            Assert.Equal(next, views.CurrentViewName);
        }
        Assert.False(game.Services.Get<IEquipmentShop>().IsEquipped(new("Wand_Pointer")));
        Press(game, "Buy");
        Assert.True(game.Services.Get<IEquipmentShop>().IsEquipped(new("Wand_Pointer")));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_stick_shows_the_next_ware_once_for_each_push()
    {
        using var game = Begin();
        GoTo(game, "Brooms");
        Press(game, "Interaction");
        var title = game.Services.Get<IWindowProvider>().GetPopup<SimpleShopPopupViewModel>(asSingle: true).Title;
        foreach (var (way, ware) in new[] { (-1, "Broom_FirstMate"), (0, "Broom_FirstMate"), (1, "Broom_Harbour") })
        {
            game.Player.Move(new(way, 0));
            game.Update(90);
            Assert.Equal(ware, title.Value);
        }
    }

    [Fact]
    public void Nobody_talks_over_the_goods_and_whoever_is_called_away_from_them_is_free()
    {
        using var game = Begin();
        var counter = Scenes.FindAll<WandShopInteractionController>().First();
        using var call = new CancellationTokenSource();
        var visit = Visit();
        game.Update(20);
        Assert.True(counter.IsInteractionRunning);
        var remarks = Scenes.Find<HintsPopupView>()!.BubblesParent.Get<UiGroup>();
        Assert.Equal(0, remarks.Alpha);
        call.Cancel();
        game.Update(5);
        Assert.True(visit.IsCanceled);
        Assert.Equal(1, remarks.Alpha);
        Assert.True(!counter.IsInteractionRunning && game.Services.Get<IPlayerProvider>().Unit!.Input.IsActive);
        Assert.True(game.Services.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);

        async Task Visit()
        {
            await counter.StartInteractionAsync(null, call.Token);
            await counter.WaitForInteractionCompletedAsync(call.Token);
        }
    }

    private RunningGame Begin() => new RunningGame(_saved) { Mission = "LoseNicely" }.UntilPlay();

    private static void GoTo(RunningGame game, string shop)
    {
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position =
            Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == shop).Transform.Position + Vector3.Up;
        game.Update(90);
    }

    private static void Press(RunningGame game, string button)
    {
        game.Player.Press(button);
        game.Update(30);
    }
}
