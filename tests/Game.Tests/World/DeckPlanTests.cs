using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class DeckPlanTests
{
    [Fact]
    public void Four_puzzles_uncover_the_drawing_piece_by_piece()
    {
        using var game = new RunningGame { Mission = "LoseNicely" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var progress = game.Services.Get<IWorldPuzzleProgressService>();
        var picture = game.Services.Get<IWindowModelsFactory>().Build<RevealPicturePopupViewModel>(asSingle: true);
        var told = new List<string>();
        game.Services.Get<ITriggerService>().GetTrigger<string>().OnTriggered += told.Add;

        // Candles: one that has gone out does not count.
        var stairs = Scenes.FindAll<LightCandlesPuzzleController>().Single();
        stairs.CandleSet[0].RequestLightOn();
        game.Update(600);
        foreach (var candle in stairs.CandleSet.Skip(1))
            candle.RequestLightOn();
        Assert.False(stairs.IsSolved);
        Assert.Equal(stairs.CandleSet[0].Transform.Position, stairs.FindNext(hero.Body.Position)); // the only one that is left
        Stand(stairs.CandleSet[0].Transform.Position);
        Assert.True(stairs.IsSolved);
        Finish("CandleStairs", 1);

        // Notes: first too late, then in time.
        var tune = Scenes.FindAll<CollectNotesPuzzleController>().Single();
        tune.StartPuzzle();
        game.Update(900);
        Assert.True(tune.AcceptPuzzleView.IsActive);
        tune.StartPuzzle();
        for (var i = 0; i < 60 && !tune.IsSolved; i++)
            if (tune.SceneObject.FindAll<NoteController>(In.Children).FirstOrDefault() is { } note)
                Stand(note.Transform.Position - Vector3.Up);
        Assert.True(tune.IsSolved);
        Finish("BandstandNotes", 2);

        var roses = Scenes.FindAll<DestroyObjectsPuzzleController>().Single();
        foreach (var rose in roses.DestroyableObjects.Skip(1))
            rose.Break();
        game.Update(2);
        Assert.Equal(roses.DestroyableObjects[0].Transform.Position, roses.FindNext(hero.Body.Position));
        roses.DestroyableObjects[0].Break();
        game.Update(2);
        Finish("SaltRoses", 3);

        var lawn = Scenes.FindAll<WitchCircleController>().Single();
        Stand(lawn.Transform.Position + lawn.Transform.Rotation * new Vector3(-6, 0, -20));
        game.Update(150);
        Assert.False(lawn.IsSolved);
        Assert.Empty(told);
        Stand(lawn.Transform.Position + lawn.Transform.Rotation * new Vector3(6, 0, -22));
        game.Update(60);
        Assert.False(lawn.IsSolved); // whoever only runs past finds nothing
        game.Update(90);
        Finish("CompassLawn", 4);
        Assert.Equal(["DeckPlanComplete"], told);
        Assert.Equal(0, picture.RevealView.GrayStrength.Value);
        Assert.NoErrors(game.Errors);

        void Stand(Vector3 at)
        {
            hero.Body.Transform.Position = at + Vector3.Up * 0.1f;
            game.Update(8);
        }

        void Finish(string puzzle, int pieces)
        {
            Assert.True(progress.IsPuzzleComplete(new(puzzle)), puzzle);
            game.Update(240);
            Assert.Equal((1, 0), (picture.Visibility.Value, Clock.Scale));
            game.Update(240);
            Assert.Contains(pieces < 4 ? $"{pieces} of 4" : "all of it", picture.Words.Value, StringComparison.Ordinal);
            game.Player.Press(Key.E);
            game.Update(60);
            Assert.Equal(1, Clock.Scale);
            Assert.Equal(pieces, picture.RevealView.PictureParts.Count(part => part.Visibility.Value == 1));
            Assert.Equal(0, picture.Visibility.Value);
        }
    }
}
