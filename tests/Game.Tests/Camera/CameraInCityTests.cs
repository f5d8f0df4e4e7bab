using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// A hero runs, jumps and looks round between the houses for a while, as players do.
public sealed class CameraInCityTests
{
    private const int Frames = 60 * 90;

    [Fact]
    public void The_camera_stays_above_the_ground_and_the_hero_in_sight()
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(120);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.State.Attributes.TryApply(UnitAttributesUtility.WallRunningDisabled);
        var eye = game.Services.Get<ICameraManager>().MainCamera!.Transform;
        var films = game.Services.Get<ICutsceneManager>();
        var sight = new Sight();
        var dice = new Random(5);
        for (var frame = 0; frame < Frames; frame++)
        {
            if (frame % 45 == 0)
            {
                game.Player.Move(Vector2.Normalize(new(dice.NextSingle() - 0.5f, 1)));
                game.Player.Look(new((dice.NextSingle() - 0.5f) * 3600, (dice.NextSingle() - 0.5f) * 1600), 0.5f);
                if (dice.Next(3) == 0)
                    game.Player.Press("Jump");
            }
            game.Update();

            // A cutscene may show something else.
            if (!films.IsPlaying)
                sight.Look(eye.Position, hero.Body.Position + Vector3.Up * 1.3f);
        }
        Assert.Equal(0, sight.UnderFloor);
        Assert.InRange(sight.LongestHidden, 0, 20); // a third of a second
    }

    [Fact]
    public void A_cutscene_keeps_the_picture_whatever_the_hero_does_meanwhile()
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(120);
        var cameras = game.Services.Get<ICameraManager>();
        cameras.SetCamera(CameraType.CutsceneCamera);
        game.Player.Press("Jump");
        game.Update(150);
        Assert.True(cameras.GetCamera(CameraType.CutsceneCamera)!.IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_film_nothing_is_drawn_until_the_hero_is_seen(bool isSkipped)
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(60);
        var films = game.Services.Get<ICutsceneManager>();
        var rig = Scenes.Find<CameraRig>()!;
        var film = rig.Live;
        if (isSkipped)
            game.Player.Press("Interaction");
        for (var frame = 0; frame < 900 && films.IsPlaying; frame++)
            game.Update();
        Assert.Equal((film, true), (rig.Live, Graphics.HoldsPicture));
        while (Graphics.HoldsPicture)
            game.Update();
        Assert.NotEqual(film, rig.Live);
        Assert.Equal(game.Services.Get<ICameraManager>().PlayerCamera!.Transform.Position, rig.Transform.Position);
    }

    [Fact]
    public void The_lock_looks_through_the_camera_that_it_was_asked_for()
    {
        using var game = new RunningGame().UntilPlay();
        var cameras = game.Services.Get<ICameraManager>();
        var view = game.Services.Get<ICameraLockService>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body;
        var thing = new SceneObject("Thing").Transform;
        thing.Position = hero.Position + hero.Forward * 9 + Vector3.Up;
        var sides = new Dictionary<CameraType, float>();
        foreach (var type in (CameraType[])[CameraType.LockCamera, CameraType.LockCameraSide, CameraType.DialogCamera, CameraType.Static])
        {
            view.LockCamera(thing, null, type);
            game.Player.Press("Jump");
            game.Update(90);
            CameraType[] held =
            [
                .. Enum.GetValues<CameraType>().Where(other => Priority(cameras, other) == AbstractCameraManager.LockPriority),
            ];
            Assert.Equal([type], held);
            Assert.True(cameras.GetCamera(type)!.IsActive);
            sides[type] = Vector3.Dot(cameras.MainCamera!.Transform.Forward, (thing.Position - hero.Position).Flat.Normalized);
        }
        Assert.InRange(sides[CameraType.LockCamera], 0.8f, 1);
        Assert.InRange(sides[CameraType.LockCameraSide], -0.5f, 0.5f);
        view.FreeCamera(true);
        game.Update(60);
        Assert.False(view.IsLocked);
        Assert.False(cameras.GetCamera(CameraType.Static)!.IsActive);
        Assert.True(cameras.GetCamera(CameraType.Game)!.IsActive);
    }

    [Theory]
    [InlineData(CameraType.LockCamera)]
    [InlineData(CameraType.LockCameraSide)]
    public void A_locked_view_turns_steadily_and_holds_the_hero_wherever_the_thing_flies(CameraType type)
    {
        using var game = new RunningGame().UntilPlay();
        var view = game.Services.Get<ICameraLockService>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body;
        var picture = game.Services.Get<ICameraManager>().MainCamera!;
        var thing = new SceneObject("Thing").Transform;
        var start = hero.Position;
        var ahead = picture.Transform.Forward.Flat.Normalized;
        var before = picture.Transform.Forward;
        for (var frame = 0; frame < 240; frame++)
        {
            // The thing moves from above the hero to behind the camera, and back over him.
            thing.Position = start + Vector3.Up * 3 - ahead * 15 * MathF.Sin(frame / 40f);
            if (frame == 0)
                view.LockCamera(thing, null, type);
            game.Update();
            var now = picture.Transform.Forward;
            Assert.InRange(Vector3.Angle(before, now), 0, 5);
            before = now;
            var seen = picture.ToView(hero.ColliderCenter);
            Assert.True(seen is { X: > 0.05f and < 0.95f, Y: > 0.05f and < 0.95f, Z: > 0 }, $"After {frame} updates he is at {seen}.");
        }
    }

    [Fact]
    public void While_the_view_is_held_the_stick_points_into_the_picture_and_nobody_turns_that_unseen()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body;
        var picture = game.Services.Get<ICameraManager>().MainCamera!.Transform;
        var thing = new SceneObject("Thing").Transform;
        thing.Position = hero.Position + picture.Forward.Flat.Normalized.Turned(120) * 20;
        game.Services.Get<ICameraLockService>().LockCamera(thing, null, CameraType.LockCamera);
        game.Update(90);
        game.Player.Look(new(600, 0), 0.5f);
        game.Player.Move(Vector2.UnitY);
        game.Update(45);
        Assert.InRange(float.AngleBetween(picture.Forward.Heading, hero.Velocity.Heading), -12, 12);
    }

    [Fact]
    public void A_large_foe_far_away_neither_takes_the_camera_nor_frees_what_others_hold()
    {
        using var game = new RunningGame().UntilPlay();
        var view = game.Services.Get<ICameraLockService>();
        var far = game.Services.Get<IPlayerProvider>().Unit!.Body.Position + new Vector3(-108, 0, -6);
        var brain = game.Services.Get<IBotsBrainFactory>().Create();
        game.Services.Get<IBotsBrainProvider>().Add(brain);
        var foe = game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(Assets.Load<UnitPreset>("Units/Enemies/Ballast"), far, Quaternion.Identity, brain.Id);
        foe.EnemyController!.SetSpawnPosition(far, Quaternion.Identity);
        foe.EnemyController.EnableAI = foe.IsActive = true;
        game.Update(240);
        Assert.False(view.IsLocked);

        view.LockCamera(new SceneObject("Pot").Transform, null, CameraType.LockCamera);
        foe.Health.Normalize = 0.3f;
        game.Update(60);
        foe.DeathHandler.ForceDeath();
        game.Update(240);
        Assert.True(view.IsLocked);
    }

    private static int? Priority(ICameraManager cameras, CameraType type) => cameras.GetCamera(type)?.VirtualCamera?.Priority;
}
