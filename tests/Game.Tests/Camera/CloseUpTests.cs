/*
 * Plays finishing moves, blows and a giant's punch in a running game, and checks which camera is
 * live, what it shows and whether it shakes. The constructor runs anew before each test and leaves
 * an active enemy four metres from the hero along the camera's level view. Tests then add walls,
 * skills or another unit, press an action and step the game by a counted number of updates. Rig
 * and Eye look the camera rig up at each use, and its live camera is told by name: "CloseUp" or
 * "Game".
 */
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// Attacker and victim are both in the picture.
public sealed class CloseUpTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();
    private readonly IUnit _hero;
    private readonly IUnit _victim;

    public CloseUpTests()
    {
        _game.Update(120);
        _hero = _game.Services.Get<IPlayerProvider>().Unit!;
        // Read after the 120 updates above, because the enemy's place depends on where the camera
        // looks by then, not on the hero's own facing.
        var ahead = Eye.Transform.Forward.Flat.Normalized;
        _victim = _game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(
                _game.Services.Get<IUnitsDatabase>().Get(new("Bailiff")),
                _hero.Body.Position + ahead * 4,
                Quaternion.Identity,
                default
            );
        _victim.IsActive = true;
        _game.Update(10);
    }

    private static CameraRig Rig => Scenes.Find<CameraRig>()!;
    private static SceneCamera Eye => Rig.Camera;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_finishing_move_is_seen_from_the_side_and_then_the_player_looks_again()
    {
        // Skills and energy must be there before the press, since the test counts on the move
        // being under way within the next 60 updates.
        _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("Zidavo"));
        _hero.State.ReceiveSkillEnergy(1000);
        _game.Player.Press("Ultimate");
        _game.Update(60);
        Assert.Equal("CloseUp", Rig.Live!.SceneObject.Name);
        // ToView gives shares of the picture, so 0 and 1 are its edges and both bodies must lie
        // between them.
        foreach (var seen in (Vector3[])[Eye.ToView(_hero.Body.ColliderCenter), Eye.ToView(_victim.Body.ColliderCenter)])
        {
            Assert.InRange(seen.X, 0, 1);
            Assert.InRange(seen.Y, 0, 1);
        }
        _game.Update(240);
        Assert.Equal("Game", Rig.Live!.SceneObject.Name);
    }

    [Theory]
    [InlineData(90)]
    [InlineData(110)]
    [InlineData(-90)]
    public void A_finish_beside_a_wall_does_not_begin_with_the_wall(float turn)
    {
        _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("Zidavo"));
        _hero.State.ReceiveSkillEnergy(1000);
        var way = (_victim.Body.Position - _hero.Body.Position).Flat.Normalized.Turned(turn);
        var wall = new SceneObject("Wall") { Layer = UnitUtils.EnvironmentLayer };
        // The box is 20 deep and its centre is 12 away, so its near face stands 12 - 10 = 2 metres
        // from the hero, on the side that the turn in degrees names.
        wall.Transform.Place = new(_hero.Body.Position + way * 12, Quaternion.Look(way));
        wall.Add(new Collider { Shape = Shape.Box(new(40, 20, 20)) });
        _game.Update(5);
        _game.Player.Press("Ultimate");
        _game.Update(5);
        Assert.Equal("CloseUp", Rig.Live!.SceneObject.Name);
        var hero = _hero.Body.ColliderCenter;
        // Both calls describe the same point, once in pixels and once as a share, so their
        // quotient is the size of the picture: 960 / 0.5 = 1920 across.
        var picture = Eye.ToScreen(hero) / Eye.ToView(hero);
        var hidden = Enumerable
            .Range(0, 10)
            .Count(column =>
                Physics.Cast(
                    Eye.Through(new((column + 0.5f) / 10 * picture.X, picture.Y / 2)),
                    Vector3.Distance(Eye.Transform.Position, hero),
                    (Layers)UnitUtils.EnvironmentLayer,
                    out _
                )
            );
        Assert.InRange(hidden, 0, 1);
    }

    [Fact]
    public void Where_there_is_no_room_for_another_camera_the_player_goes_on_looking()
    {
        _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("Zidavo"));
        _hero.State.ReceiveSkillEnergy(1000);
        var ahead = (_victim.Body.Position - _hero.Body.Position).Flat.Normalized;
        // Room is the distance from the hero to the near face, as the centre lies half a box, 10
        // metres, further out. Ahead it is 5 and not 3, because the victim stands about 4 metres
        // away in that direction.
        foreach (var (turn, room) in ((float, float)[])[(0, 5), (90, 3), (180, 3), (270, 3)])
        {
            var wall = new SceneObject("Wall") { Layer = UnitUtils.EnvironmentLayer };
            var way = ahead.Turned(turn);
            wall.Transform.Place = new(_hero.Body.Position + way * (room + 10), Quaternion.Look(way));
            wall.Add(new Collider { Shape = Shape.Box(new(20, 20, 20)) });
        }
        _game.Update(5);
        _game.Player.Press("Ultimate");
        _game.Update(60);
        Assert.Equal("Game", Rig.Live!.SceneObject.Name);
    }

    [Fact]
    public void A_storm_is_seen_to_be_called_and_then_rages_while_the_player_goes_on()
    {
        new Situation { Hero = "WizardMain", IsLearnt = true }.Arrange();
        _game.Update(60);
        // The situation names another hero, so he is looked up again instead of using the field
        // that the constructor filled.
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        _game.Player.Press("Ultimate");
        _game.Update(30);
        Assert.Equal("CloseUp", Rig.Live!.SceneObject.Name);
        var start = hero.Body.Position;
        _game.Player.Move(Vector2.UnitY);
        _game.Update(75);
        Assert.Equal("Game", Rig.Live!.SceneObject.Name);
        // The skill must still run while the player's camera is live again, or the test would only
        // show that a finished skill gives the view back.
        Assert.True(hero.CombatManager.ActiveSkills!.HasRunningSkill);
        Assert.True(Vector3.Distance(start, hero.Body.Position) > 1);
    }

    [Fact]
    public void The_ground_shakes_under_a_giants_fists()
    {
        var giant = _game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(
                _game.Services.Get<IUnitsDatabase>().Get(new("Vuzoded")),
                _hero.Body.Position + Vector3.Forward * 6,
                Quaternion.Identity,
                default
            );
        giant.IsActive = true;
        _game.Update(10);
        giant.Animator.SetTrigger("VuzodedDoubleGroundPunch", 1);
        _game.Update(30);
        // The two checks bracket the blow: no shake 30 updates after the trigger, but a clear one
        // 6 updates later. A change to the timing of the clip or of its shake can break either.
        Assert.Equal(0, Rig.Live!.Shake.Strength);
        _game.Update(6);
        Assert.True(Rig.Live!.Shake.Strength > 0.01f);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Nobody_is_struck_behind_the_heros_back()
    {
        _game.Player.Press("Attack");
        _game.Update(60);
        var way = _victim.Body.Position - _hero.Body.Position;
        // Zero degrees would be a view straight along the blow and 90 one square to it. The
        // absolute value lets the camera choose either side.
        Assert.InRange(MathF.Abs(float.AngleBetween(Eye.Transform.Forward.Heading, way.Heading)), 28, 75);
    }
}
