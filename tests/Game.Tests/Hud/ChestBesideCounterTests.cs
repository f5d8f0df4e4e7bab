using Korrin.Tests.Start;

namespace Korrin.Tests.Hud;

public sealed class ChestBesideCounterTests
{
    [Fact]
    public void Whoever_opens_a_chest_beside_a_counter_opens_only_the_chest()
    {
        using var game = new RunningGame { Mission = "Figurehead" }.UntilPlay();
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var boxes = game.Services.Get<ILootBoxService>();
        Until(() => views.IsCurrentViewBattleScreen);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var uses = 0;
        game.Services.Get<IInteractableButtonsService>()
            .AddButton(
                new SimpleInteractionButton(
                    () => Task.FromResult(++uses),
                    new PointOfInterestStaticPositionProvider(hero.Body.Position),
                    new("counter")
                )
            );
        var chest = Scenes
            .FindAll<WizardsChestLootbox>()
            .First(chest => chest is { SceneObject.IsActiveInScene: true, IsBlocked: false, IsCollected: false });
        hero.Body.Transform.Position = chest.Transform.Position + chest.Transform.Forward * 1.2f + Vector3.Up * 0.3f;
        Until(() => boxes.FirstAvailableLootBox.CurrentValue == chest);

        // A window that was open meanwhile changes the order in which the buttons' keys are handled.
        Press(Key.Escape);
        Press(Key.Escape);
        Until(() => views.IsCurrentViewBattleScreen);
        Press(Key.E);
        Assert.Equal((true, 0), (chest.IsCollected, uses));
        Press(Key.E);
        Assert.Equal(1, uses);

        void Press(Key key)
        {
            game.Player.Press(key);
            game.Update(30);
        }

        void Until(Func<bool> condition)
        {
            for (var i = 0; i < 1200 && !condition(); i++)
                game.Update();
            Assert.True(condition());
        }
    }
}
