using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// A duel is seen from the side.
public sealed class BesideViewTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(2)]
    [InlineData(-2)]
    public void There_is_air_between_the_hero_and_whom_he_strikes(float ahead)
    {
        _game.SendTo("PaperclipPlaza");
        new Situation { Foes = ["Bailiff"] }.Arrange();
        _game.Update(60);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var foe = _game.Services.Get<IActiveEnemyProvider>().AliveEnemies.First(enemy => enemy.Stats.Preset.Id!.ToString() == "Bailiff");
        var eye = Scenes.Find<CameraRig>()!.Camera.Transform;
        foe.Body.Transform.Position = hero.Body.Position + eye.Forward.Flat.Normalized * ahead;
        for (var blow = 0; blow < 4; blow++)
        {
            _game.Player.Press("Attack");
            _game.Update(20);
        }
        var way = (foe.Body.Position - hero.Body.Position).Flat;
        Assert.InRange(way.Length(), 0, 3);
        Assert.InRange(MathF.Abs(Vector3.Dot(way, eye.Right)), 1, 3);
    }
}
