using Art.Cast;
using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class DancingLineTests
{
    [Fact]
    public void Runs_join_corner_to_corner()
    {
        var path = new DancingLinePath([new(3), new(3)], isLeftTurnStart: true, height: 5);
        Assert.Equal([4, 8], path.TurnPointIndices);
        Assert.Equal([new(0, 5, 0), new(0, 5, 4), new(1, 5, 4), new(4, 5, 4)], new[] { 0, 4, 5, 8 }.Select(i => path.Points[i]));

        Assert.True(path.IsOnTrack(new(0, 0, 4.5f)));
        Assert.False(path.IsOnTrack(new(0, 0, 4.51f)));
        Assert.True(path.IsOnTrack(new(0.4f, 0, 0)));
        Assert.False(path.IsOnTrack(new(0.6f, 0, 0)));
        Assert.Equal(
            (false, true, false),
            (path.IsFinished(new(4.49f, 0, 4)), path.IsFinished(new(9, 0, 4.4f)), path.IsFinished(new(9, 0, 4.6f)))
        );
    }

    [Fact]
    public void Each_run_lasts_until_its_turn_in_the_music()
    {
        DancingLineLevelConfig level = new()
        {
            PlayerSpeed = 4,
            MusicClip = new("Heroes"),
            Turns = [0.25f, 0.5f, 0.51f],
        };
        Assert.Equal([7, 7, 1, 15], level.GeneratePath(8).Segments.Select(run => run.StraightTiles));
        Assert.Equal([31], (level with { Turns = [] }).GeneratePath(8).Segments.Select(run => run.StraightTiles));
        Assert.Throws<ArgumentException>(() => (level with { MusicClip = null }).GeneratePath(8));
    }

    [Theory]
    [InlineData(2, 2), InlineData(2, 1.2f), InlineData(1, 3)]
    public void Corners_of_wide_runs_have_no_gaps(float before, float after)
    {
        var path = new DancingLinePath([new(3, before), new(3, after)], isLeftTurnStart: false, height: 0);
        // The track runs along the middle of one part and around the corner to the next.
        var corner = path.Points[5].X;
        var end = path.Points[8].Z;
        for (var x = 0f; x < corner; x += 0.05f)
            Assert.True(path.IsOnTrack(new(x, 0, 0)));
        for (var z = 0f; z < end; z += 0.05f)
            Assert.True(path.IsOnTrack(new(corner, 0, z)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_dance_is_lost_and_won_and_leads_back_to_the_city_and_its_hour(bool isHourHeld)
    {
        using var game = new RunningGame().UntilPlay();
        var clock = Scenes.FindAll<ContinuousTimeModeSystem>().Single();
        clock.SetTimeMode(TimeMode.Night);
        clock.SetPause(isHourHeld);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var activity = game.Services.Get<IGameplayActivityProvider>().GetIsRunningState(GameplayActivityType.MiniGame);
        var screen = game.Services.Get<IWindowModelsFactory>().Build<DancingLineMinigameScreenViewModel>(asSingle: true);
        var cash = game.State.Inventory.Cash.Amount;

        var board = Scenes.FindAll<InteractableController>().Single(one => one.SceneObject.Name == "DanceBoard");
        var dance = board.InteractAsync(hero, default);
        Until(DancingLineScreenState.ReadyToStart);
        Assert.Equal((true, false), (activity.CurrentValue, hero.IsActive));

        screen.StartAction.Execute();
        Until(DancingLineScreenState.ReadyToRetry);
        screen.TryAgainAction.Execute();
        game.Update();
        screen.GiveUpAction.Execute();
        Until(DancingLineScreenState.ReadyToRetry);
        screen.TryAgainAction.Execute();
        game.Update();
        Dance(game, () => dance.IsCompleted && Clock.Scale > 0);
        Assert.True(dance.IsCompletedSuccessfully);
        Assert.Equal((false, true, cash + 150), (activity.CurrentValue, hero.IsActive, game.State.Inventory.Cash.Amount));
        Assert.Empty(Scenes.FindAll<DancingLineRunner>());
        Assert.Equal((TimeMode.Night, isHourHeld), (clock.ActiveTimeMode, clock.IsHeld.CurrentValue));
        Assert.True(game.Services.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);
        Assert.NoErrors(game.Errors);

        void Until(DancingLineScreenState state)
        {
            for (var i = 0; i < 900 && screen.ScreenState.Value != state; i++)
                game.Update();
            Assert.Equal(state, screen.ScreenState.Value);
        }
    }

    [Fact]
    public void The_music_waits_with_the_dancer_behind_a_window()
    {
        using var game = new RunningGame().UntilPlay();
        var screen = game.Services.Get<IWindowModelsFactory>().Build<DancingLineMinigameScreenViewModel>(asSingle: true);
        var board = Scenes.FindAll<InteractableController>().Single(one => one.SceneObject.Name == "DanceBoard");
        board.InteractAsync(game.Services.Get<IPlayerProvider>().Unit!, default).Forget();
        for (var i = 0; i < 900 && screen.ScreenState.Value != DancingLineScreenState.ReadyToStart; i++)
            game.Update();
        var music = Scenes.FindAll<DancingLineMissionController>().Single().AudioSource;
        music.Sound = new(1000, new short[60000]);
        screen.StartAction.Execute();
        game.Update(30);
        game.Services.Get<IPauseService>().RequestPause(GetType());
        game.Update();
        var time = music.Time;
        game.Update(60);
        Assert.True(music.IsPlaying);
        Assert.Equal(time, music.Time, 0.05f);
        game.Services.Get<IPauseService>().ReleasePauseRequest(GetType());
        game.Update(60);
        Assert.Equal(time + 1, music.Time, 0.05f);
    }

    [Fact]
    public void The_dancer_wears_the_hat_that_the_hero_has_won()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        game.Services.Get<IEquipmentService>().TryAddEquipment(new("Hat_Green"), equipImmediately: true);
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new("WizardMain"));
        game.Update(60);
        var board = Scenes.FindAll<InteractableController>().Single(one => one.SceneObject.Name == "DanceBoard");
        board.InteractAsync(game.Services.Get<IPlayerProvider>().Unit!, default).Forget();
        for (var i = 0; i < 900 && Scenes.Find<DancerFigure>() is null; i++)
            game.Update();
        var dancer = Scenes.Find<DancerFigure>()!.Get<Figure>();
        Assert.Equal("Cast/Things/HatGreen", dancer.Bone(Bone.Head)!.SceneObject.Find<Figure>(In.AllChildren)?.Costume.Path);
    }

    [Fact]
    public void Who_quits_right_after_the_last_step_is_paid_once_at_the_next_start()
    {
        var values = new MemoryValues();
        int cash;
        using (var game = new RunningGame(values).UntilPlay())
        {
            cash = game.State.Inventory.Cash.Amount;
            var screen = game.Services.Get<IWindowModelsFactory>().Build<DancingLineMinigameScreenViewModel>(asSingle: true);
            var board = Scenes.FindAll<InteractableController>().Single(one => one.SceneObject.Name == "DanceBoard");
            board.InteractAsync(game.Services.Get<IPlayerProvider>().Unit!, default).Forget();
            for (var i = 0; i < 900 && screen.ScreenState.Value != DancingLineScreenState.ReadyToStart; i++)
                game.Update();
            screen.StartAction.Execute();
            game.Update();
            var runner = Scenes.FindAll<DancingLineRunner>().Single();
            var isWon = false;
            runner.Ended += result => isWon = result.IsSuccess;
            Dance(game, () => isWon);
            game.Update(30);
            Assert.Equal((true, cash), (isWon, game.State.Inventory.Cash.Amount));
        }
        for (var day = 2; day < 4; day++)
        {
            using var next = new RunningGame(values).UntilPlay();
            Assert.Equal(cash + 150, next.State.Inventory.Cash.Amount);
        }
    }

    [Fact]
    public void Who_has_lost_every_try_is_back_in_the_city_without_pay()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var screen = game.Services.Get<IWindowModelsFactory>().Build<DancingLineMinigameScreenViewModel>(asSingle: true);
        var cash = game.State.Inventory.Cash.Amount;
        var board = Scenes.FindAll<InteractableController>().Single(one => one.SceneObject.Name == "DanceBoard");
        var fewTries = new DancingLineMinigameActionConfig
        {
            MinigameConfig = new DancingLineConfig(new("Footlights"), 5, new("Footlights")),
        };
        var dance = game.Services.Get<IInteractableActionFactory>().Build(fewTries, board).InvokeAsync(board, hero, default);
        var tries = 0;
        for (var frame = 0; frame < 9000 && !dance.IsCompleted; frame++)
        {
            // Nobody turns, so each run fails.
            if (
                screen.ScreenState.Value is DancingLineScreenState.ReadyToStart or DancingLineScreenState.ReadyToRetry
                && Scenes.FindAll<DancingLineRunner>().Any()
            )
            {
                (tries++ == 0 ? screen.StartAction : screen.TryAgainAction).Execute();
                game.Update(2);
            }
            game.Update();
        }
        Assert.True(dance.IsCompletedSuccessfully);
        Assert.Equal((5, true, cash), (tries, hero.IsActive, game.State.Inventory.Cash.Amount));
        Assert.Empty(Scenes.FindAll<DancingLineRunner>());
        Assert.True(game.Services.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);
        Assert.NoErrors(game.Errors);
    }

    private static void Dance(RunningGame game, Func<bool> isOver)
    {
        var screen = game.Services.Get<IWindowModelsFactory>().Build<DancingLineMinigameScreenViewModel>(asSingle: true);
        var runner = Scenes.FindAll<DancingLineRunner>().Single();
        var path = Scenes.FindAll<DancingLineTrackBuilder>().Single().Path!;
        for (int run = 0, frame = 0; frame < 3000 && !isOver(); frame++)
        {
            if (run < path.TurnPointIndices.Length - 1)
            {
                // Turns when the player is on the middle of the next part.
                var tile = path.TurnPointIndices[run];
                var way = path.Points[tile + 1] - runner.Player.Position;
                if (Vector3.Dot(way, path.DirectionOf(tile)) <= 0)
                {
                    screen.TurnAction.Execute();
                    run++;
                }
            }
            if (frame % 60 == 0 && Clock.Scale == 0)
                game.Player.Press("Interaction"); // takes the cash
            game.Update();
        }
    }
}
