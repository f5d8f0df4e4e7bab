using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// The special camera views of a duel and a delivery, which are from the side.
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
        for (var blow = 0; blow < 3; blow++) // the fourth would fell him and drive him away
        {
            _game.Player.Press("Attack");
            _game.Update(25);
        }
        var way = (foe.Body.Position - hero.Body.Position).Flat;
        Assert.InRange(way.Length(), 0, 3);
        Assert.InRange(MathF.Abs(Vector3.Dot(way, eye.Right)), 1, 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void His_back_does_not_hide_whom_he_brings_something_unless_the_player_looks_so(bool isSteered)
    {
        Screen.HidesPointer = true;
        _game.SendTo("LongAvenue");
        _game.Player.Move(Vector2.UnitY);
        _game.Update(60);
        _game.Player.Move(Vector2.Zero);
        if (isSteered)
            _game.Player.Look(new(10, 0), 0.7f);
        _game.Update(20);
        var eye = Scenes.Find<CameraRig>()!.Camera.Transform;
        var way = eye.Forward.Flat.Normalized;
        var goal = _game.Services.Get<IPlayerProvider>().Unit!.Body.Position + way * 3;
        _game
            .Services.Get<IPointsOfInterestStorage>()
            .Add(new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(goal), IndicatorType.Delivery));
        _game.Update(55);
        Assert.Equal(!isSteered, MathF.Abs(float.AngleBetween(eye.Forward.Heading, way.Heading)) > 20);
    }
}
