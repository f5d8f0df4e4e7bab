using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Playthroughs.Belongings;

public sealed class HeroChanges
{
    /// Light, sound and the way of moving belong to the room, and must not remain after leaving it.
    [Fact]
    public void Whoever_changes_heroes_below_deck_comes_up_into_the_city_s_own_light()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var courier = new Courier(game);
        var sound = game.Services.Get<ISnapshotDirector>();
        var player = game.Services.Get<IPlayerProvider>();
        foreach (var room in new[] { "GalleyDeck", "ChainLocker", "PurserOffice", "PilotHouse" })
        {
            var isLow = room is "GalleyDeck" or "PurserOffice";
            courier.Appear(Places.Get(new(room)).Position);
            game.Update(30);
            Assert.Equal((true, true, isLow), Look());
            player.Unit!.DeathHandler.ForceDeath();
            player.Unit.DeathHandler.Revive();
            Assert.Equal((true, true, isLow), Look());
            var before = player.Unit;
            game.Player.Press("NextHero");
            game.Update(90);
            Assert.NotSame(before, player.Unit);
            Assert.Equal((true, true, isLow), Look());
            courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
            game.Update(30);
            Assert.Equal((false, false, false), Look());
        }
        Assert.NoErrors(game.Errors);

        (bool, bool, bool) Look() =>
            (
                Graphics.Air.Room is not null,
                sound.Current is MixerSnapshotType.IndoorDeep or MixerSnapshotType.Indoor, // the Purser has carpets
                player.Unit!.HasAttribute(UnitAttributesUtility.Indoor)
            );
    }

    [Fact]
    public void Each_press_for_the_next_hero_counts_however_quickly_they_come()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var squad = game.Services.Get<IHeroesSquadService>();
        game.Update(60);
        var heroes = squad.Members.ToList();
        var first = heroes.IndexOf(squad.SelectedMember);
        Assert.InRange(heroes.Count, 3, 12);
        Assert.Same(heroes[(first + 1) % heroes.Count], Next(game));
        Next(game);
        game.Update(30);
        Assert.Same(heroes[(first + 2) % heroes.Count], squad.SelectedMember);
    }

    /// The second press waits for the first change, and so comes when the controls are already locked for the delivery.
    [Fact]
    public void What_is_brought_is_taken_also_from_the_next_hero()
    {
        using var game = new RunningGame { Mission = "Uphill", Stage = 3 }.UntilPlay();
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        game.Update(240);
        var courier = new Courier(game);
        var place = courier.FindMark(IndicatorType.Delivery)!.Value;
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = place + new Vector3(1.5f, 3.5f, 0);
        game.Player.Press("NextHero");
        game.Update(8);
        game.Player.Press("NextHero");
        courier.WaitFor("It is delivered", () => courier.FindMark(IndicatorType.Delivery) is null, 15);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void The_line_on_the_ground_begins_at_the_hero_in_play()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        var goal = player.Unit!.Body.Position + Vector3.Forward * 40;
        using var way = game.Services.Get<INavigationService>().CreateStaticNavigation(new(goal));
        game.Update(60);
        game.Player.Press("NextHero");
        game.Update(60);
        player.Unit!.Body.Transform.Position += Vector3.Forward * 4;
        game.Update(60);
        var start = Scenes.Find<NavigationLinePresenter>()!.Line.Point(0);
        Assert.InRange(Vector3.Distance(start, player.Unit.Body.Position), 0, 1);
    }

    [Fact]
    public void Whoever_takes_over_beside_a_button_can_press_it()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var courier = new Courier(game);
        courier.Appear(Scenes.FindAll<PetWildSpawnPoint>()[0].Transform.Position + Vector3.Forward * 2);
        game.Update(30);
        var buttons = game.Services.Get<IInteractableButtonsService>().ActiveButtons;
        Assert.Single(buttons);
        game.Player.Press("NextHero");
        game.Update(60);
        Assert.Single(buttons);
    }

    [Fact]
    public void Whoever_takes_over_beside_a_painting_can_rub_it_free_and_has_it()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        game.Update(30);
        var painting = Scenes.FindAll<GraffitiLootBox>().Single(one => one.Id == 1);
        var player = game.Services.Get<IPlayerProvider>();
        var first = player.Unit!;
        first.Body.Transform.Position = painting.Transform.Position - painting.Transform.Forward * 1.2f - Vector3.Up * 2;
        game.Update(120);
        game.Services.Get<IWindowModelsFactory>().Build<HyperCasualGraffitiPopupViewModel>(asSingle: true).Close.Execute();
        game.Update(30);
        game.Player.Press("NextHero");
        game.Update(10);
        game.Player.Press("Interaction");
        game.Update(30);
        Assert.NotSame(first, player.Unit);
        var surface = Scenes.FindAll<ScratchSurface>().Single();
        for (var row = 0.05f; row < 1; row += 0.1f)
            surface.Rub(new(0, row), new(1, row));
        game.Update(300);
        Assert.True(painting.IsCollected);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void What_is_in_the_air_still_strikes_when_the_next_hero_takes_over()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        new Situation
        {
            Hero = "RidiVir",
            IsLearnt = true,
            Foes = ["Clerk"],
        }.Arrange();
        game.Update(60);
        var player = game.Services.Get<IPlayerProvider>();
        var first = player.Unit;
        var foe = game.Services.Get<IActiveEnemyProvider>().AliveEnemies.Last(foe => foe.Stats.Preset.Id == new UnitId("Clerk"));
        game.Player.Press("Web");
        for (var i = 0; i < 60 && !Scenes.FindAll<Projectile>().Exists(shot => shot.SceneObject.IsActiveInScene); i++)
            game.Update();
        game.Player.Press("NextHero");
        game.Update(120);
        Assert.NotSame(first, player.Unit);
        Assert.InRange(foe.State.HealthNormalized, 0.1f, 0.95f);
        Assert.NoErrors(game.Errors);
    }

    /// Also while the HUD is still visible, as right after another key press.
    [Fact]
    public void Whoever_is_in_a_scene_stays_until_it_is_over()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var squad = game.Services.Get<IHeroesSquadService>();
        game.Update(60);
        var first = squad.SelectedMember;
        game.Services.Get<ICutsceneManager>().PrepareAndPlayCutscene(new Film(), default).Forget();
        Assert.Same(first, Next(game));
        game.Update(60);
        Assert.NotSame(first, Next(game));
    }

    [Fact]
    public void Whoever_ties_a_rope_stays_until_it_is_fast()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Update(60);
        var first = game.Services.Get<IHeroesSquadService>().SelectedMember;
        var rope = new ShapeTraceAction(new(new("Bowline")), game.Services.Get<IShapeTracerService>());
        rope.InvokeAsync(null!, hero, default).Forget();
        game.Update(60);
        Assert.Same(first, Next(game));
        game.Services.Get<IShapeTraceViewService>().Help();
        game.Update(400);
        Assert.NotSame(first, Next(game));
    }

    /// Presses the button for the next hero, and returns who is played then.
    private static IHeroSquadMember Next(RunningGame game)
    {
        game.Player.Press("NextHero");
        game.Update(12);
        return game.Services.Get<IHeroesSquadService>().SelectedMember;
    }

    private sealed class Film : ICutscene
    {
        public event Action? OnComplete
        {
            add { }
            remove { }
        }

        public float Duration => 0;

        public void Prepare(Container container) { }

        public void Rebind() { }

        public void Play() { }

        public void Complete() { }

        public void Stop() { }
    }
}
