using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class SaltTests
{
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    [InlineData("WizardGirl")]
    public void Blows_break_salt(string hero)
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new(hero), 1)]);
        game.Services.Get<IHeroesSquadService>().TryAddMember(new(hero));
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new(hero));
        game.Update(30);
        var roses = Scenes.Find<DestroyObjectsPuzzleController>()!.DestroyableObjects;
        var task = game.Services.Get<IWindowModelsFactory>().Build<ProgressBarPopupViewModel>(asSingle: true);
        foreach (var rose in roses)
        {
            var body = game.Services.Get<IPlayerProvider>().Unit!.Body.Transform;
            body.Place = new(rose.Transform.Position + new Vector3(0, 0.2f, -1.5f), Quaternion.About(Vector3.UnitY, 90)); // looks past it
            game.Update(40);
            Assert.Equal($"{roses.Count(broken => broken.IsDestroyed)}/5", task.ProgressText.Value);
            for (var blow = 0; blow < 4 && !rose.IsDestroyed; blow++)
            {
                game.Player.Press("Attack");
                game.Update(50);
            }
            Assert.True(rose.IsDestroyed, $"{hero} strikes {rose.SceneObject.Name} in vain.");
        }
        game.Update(60);
        Assert.True(game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new("SaltRoses")));
        Assert.NoErrors(game.Errors);
    }
}
