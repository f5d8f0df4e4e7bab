using Korrin.Tests.Start;
using Korrin.World;

namespace Korrin.Tests.UI;

/// Opens, closes and leaves random windows, a thousand times.
public sealed class WindowWalkTests
{
    private const int Steps = 1000;

    [Fact]
    public void Any_way_through_all_windows_leaves_the_game_as_it_was()
    {
        using var game = new RunningGame().UntilPlay();
        var services = game.Services;
        var navigator = services.Get<IUINavigator>();
        var all = Windows.All(services);
        Assert.True(all.Length > 30);

        // Opens each window once, so that everything that is created only once exists. Windows that pause the game must close with a
        // gamepad.
        foreach (var window in all)
        {
            Show(window);
            game.Update(20);
            // One window may open another.
            for (var i = 0; i < 3 && Clock.Scale == 0; i++)
            {
                Press(Key.PadDown);
                Press(Key.PadEast);
                if (Clock.Scale == 0)
                    Press(Key.PadSouth);
            }
            // These two close only through the code that has opened them.
            if (window is not (RespawnViewModel or ArenaMissionCompleteViewModel))
                Assert.True(Clock.Scale == 1, $"{window.GetType().Name} does not let the player go.");
            ComeHome();
        }
        var before = Count();

        var dice = new Random(9);
        for (var step = 0; step < Steps; step++)
        {
            var window = all[dice.Next(all.Length)];
            switch (dice.Next(6))
            {
                case 0 or 1:
                    Show(window);
                    break;
                case 2 when window is IPopupViewModelBase:
                    window.TryShow.Execute(null);
                    break;
                case 3:
                    window.Hide.Execute(null);
                    break;
                case 4:
                    navigator.Back();
                    break;
                case 5:
                    game.Player.Press(dice.Next(2) == 0 ? "OpenSettings" : "OpenHeroes");
                    break;
            }
            game.Update(dice.Next(4));
        }
        ComeHome();

        Assert.True(
            game.Errors.Count == 0,
            string.Join("\n", game.Errors.GroupBy(error => error).Take(8).Select(group => $"{group.Count()} x {group.Key}"))
        );
        Assert.Equal(1, Clock.Scale);
        Assert.True(services.Get<IPlayerInputActivator>().IsActivePlayerInput);
        Assert.True(services.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);
        Assert.True(services.Get<ICameraManager>().MainCamera!.IsOn);
        Assert.All(Scenes.FindAll<CinematicFadePopupView>(), fade => Assert.Equal(0, fade.Cover.Alpha));
        Assert.Empty(Scenes.FindAll<FadePopupView>());
        Assert.InRange(Count(), before - 5, before + 5);

        var hero = services.Get<IPlayerProvider>().Unit!;
        var from = hero.Body.Position;
        game.Player.Move(new(0, -1)); // ahead is a counter
        game.Update(60);
        Assert.True(
            Vector3.Distance(from, hero.Body.Position) > 2,
            $"The hero no longer walks: {hero.Movement.CurrentMoveTactic} at {hero.Body.Position}, {hero.State.Attributes}, {hero.CombatManager.ActiveSkills?.RunningSkill?.TypeName}."
        );

        void Show(IWindowViewModelBase window) => Windows.Show(services, window);

        void Press(Key key)
        {
            game.Player.Press(key);
            game.Update(20);
        }

        void ComeHome()
        {
            foreach (var window in all)
                window.Hide.Execute(null);
            navigator.Show<BattleScreenViewModel>();
            game.Update(60);
        }

        int Count() => CountBelow(Scenes.Find<UIInstaller>()!.Transform);
    }

    private static int CountBelow(Transform transform)
    {
        var count = 1;
        foreach (var child in transform.Children)
            count += CountBelow(child);
        return count;
    }
}
