using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

public sealed class CameraContinuityTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();
    private readonly Transform _eye;

    public CameraContinuityTests()
    {
        _game.Update(90);
        _eye = _game.Services.Get<ICameraManager>().MainCamera!.Transform;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nothing_stirs_in_a_pause_and_the_run_goes_on_after_it()
    {
        _game.Player.Move(new(0, 1));
        _game.Update(60);
        var before = _eye.Place;
        Clock.Scale = 0;
        _game.Player.Look(new(300, 50), 0.3f);
        _game.Update(60);
        Assert.True(Vector3.Distance(before.Position, _eye.Position) < 0.02f);
        Clock.Scale = 1;
        _game.Update(1);
        Assert.True(Vector3.Distance(before.Position, _eye.Position) < 0.5f);
    }

    /// 0.045 is the mouse's scale in the action, 1.2 the sensitivity, and 150 degrees a second the speed of a stick at full tilt.
    [Fact]
    public void The_camera_turns_as_far_as_the_hand_moves_whatever_the_hero_does()
    {
        Screen.HidesPointer = true;
        _game.Player.Move(new(0, 1));
        _game.Update(30);
        var yaw = _eye.Forward.Heading;
        _game.Player.Look(new(200, 0), 0.5f);
        _game.Update(60);
        Assert.Equal(200 * 0.045f * 1.2f * 150 / 60, float.AngleBetween(yaw, _eye.Forward.Heading), 0.5f);
        yaw = _eye.Forward.Heading;
        _game.Update(30);
        Assert.Equal(0, float.AngleBetween(yaw, _eye.Forward.Heading), 0.01f);
    }

    /// The lift ends during the cutscene.
    [Fact]
    public void The_camera_can_be_turned_after_a_cutscene_that_has_ended_a_lift()
    {
        new Situation
        {
            Hero = "WizardMain",
            IsLearnt = true,
            Foes = ["Clerk"],
        }.Arrange();
        _game.Update(90);
        var cameras = _game.Services.Get<ICameraManager>();
        var own = cameras.PlayerCamera!;
        _game.Player.Press("Throw", 1.5f);
        _game.Update(60);
        Assert.False(own.EnabledInput);
        cameras.SetCamera(CameraType.CutsceneCamera);
        _game.Update(400);
        cameras.SetCamera(CameraType.Static);
        cameras.SetCamera(CameraType.Game);
        Assert.True(own.EnabledInput);
    }

    /// The camera gently follows a hero who runs sideways. It stays where it is while the hero stands or the player turns it.
    [Fact]
    public void The_camera_comes_round_behind_a_hero_who_runs()
    {
        Screen.HidesPointer = true;
        var yaw = _eye.Forward.Heading;
        _game.Player.Move(new(1, 0));
        var last = yaw;
        var fastest = 0f;
        for (var i = 0; i < 300; i++)
        {
            _game.Update();
            fastest = Math.Max(fastest, MathF.Abs(float.AngleBetween(last, _eye.Forward.Heading)) * 60);
            last = _eye.Forward.Heading;
        }
        Assert.True(float.AngleBetween(yaw, last) > 30, $"It went from {yaw} to {last}.");
        Assert.InRange(fastest, 0, 50);

        _game.Player.Move(Vector2.Zero);
        _game.Update(120);
        yaw = _eye.Forward.Heading;
        _game.Player.Look(new(600, 0), 0.5f);
        _game.Update(40);
        last = _eye.Forward.Heading;
        Assert.NotEqual(yaw, last);
        _game.Update(240);
        Assert.Equal(last, _eye.Forward.Heading, 0.5f);
    }

    [Fact]
    public void A_new_hero_is_seen_from_where_the_old_one_was()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var before = _eye.Place;
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IPlayerFactory>().RegeneratePlayer(squad.SelectedMember, hero.Body.Position, hero.Body.Transform.Rotation);
        _game.Services.Get<IPlayerProvider>().Unit!.IsActive = true;
        for (var i = 0; i < 20; i++)
        {
            _game.Update();
            Assert.True(
                Vector3.Distance(before.Position, _eye.Position) < 0.3f,
                $"The camera was at {before.Position} and is at {_eye.Position}."
            );
        }
        Assert.Equal(before.Rotation.ToAngles().Y, _eye.Rotation.ToAngles().Y, 0.1f);
    }
}
