using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class HeldBeforeWalls
{
    private const int Second = 60;

    /// A wall of a house in the street, and the way out of it.
    private static readonly Vector3 Foot = new(-48.2f, 0.2f, 166.6f);
    private static readonly Vector3 Off = Vector3.Forward;

    private static IUnit Hero => Scenes.Services.Get<IPlayerProvider>().Unit!;

    /// A wizard draws an enemy near and takes a few steps towards a house.
    [Fact]
    public void Whoever_is_held_by_a_spell_is_not_carried_into_a_house()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        foreach (var curtain in Scenes.FindAll<DistrictLocker>())
            curtain.Disable();
        new Situation
        {
            Hero = "WizardMain",
            IsLearnt = true,
            IsTaught = true,
        }.Arrange();
        game.Update(2 * Second);
        Hero.Body.Transform.Position = Foot + Off * 3;
        game.Services.Get<ICameraTurner>().TurnCameraAsync(Hero.Body.Position, -Off).Forget();
        game.Update(Second);
        var foe = game
            .Services.Make<EnemySpawnGroupWrapper>(
                new EnemySpawnGroupConfig { Enemies = [new() { Preset = game.Services.Get<IUnitsDatabase>().Get(new("Clerk")) }] }
            )
            .Spawn(Foot + Off, Quaternion.Look(Off), default)[0];
        game.Update(10);

        game.Player.Press("Beckon");
        game.Update(Second);
        Assert.True(foe.HasAttribute(UnitAttributesUtility.DisableSkills), "The spell does not hold him.");
        for (var i = 0; i < Second / 2; i++)
        {
            var ahead = game.Services.Get<ICameraManager>().PlayerCamera!.Forward;
            game.Player.Move(new(-Off.X * ahead.Y + Off.Z * ahead.X, -Off.X * ahead.X - Off.Z * ahead.Y));
            game.Update();
        }
        game.Player.Move(default);
        Assert.False(
            Physics.IsAnythingIn(Shape.Sphere(0.05f), Place.At(foe.Body.ColliderCenter), Layers.Of("Environment")),
            $"He is held {Vector3.Dot(Foot - foe.Body.Position, Off):0.0} m behind the wall."
        );
    }
}
