/*
 * Steps a running game until the hero has stood for a while, then measures how the heading,
 * distance or side of the camera has changed. The constructor sends him to the same avenue before
 * each test. Most of the tests go through phases whose order matters: walk or wait, steer or build
 * a wall, note a value, wait again, compare. Look plays the part of a player who steers, and some
 * tests use it only to keep the view from turning by itself. Heading is read afresh at each use,
 * so a value to compare with must be stored before the wait.
 */
using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// A standing hero is shown from the side, but a camera that the player has turned stays.
public sealed class RestViewTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    public RestViewTests() => _game.SendTo("LongAvenue");

    private static float Heading => Scenes.Find<CameraRig>()!.Camera.Transform.Forward.Heading;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whom_he_stands_before_is_seen_beside_him()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var eye = Scenes.Find<CameraRig>()!.Camera.Transform;
        _game.Update(30);
        _game.Player.Move(Vector2.UnitY);
        _game.Update(60);
        _game.Player.Move(Vector2.Zero);
        _game.Update(40);
        var giver = _game.Services.Get<IQuestGiverProvider>().QuestGiverSet[0];
        // The giver starts almost behind the hero as the camera sees it: 2 metres off and 10
        // degrees aside makes only 2 * sin 10° = 0.35 metres sideways, too little for the check
        // below.
        giver.StandAt(Place.Facing(hero.Body.Position + eye.Forward.Flat.Normalized.Turned(-10) * 2, -eye.Forward.Flat));
        _game.Update(260);
        // Level and square to the line from the camera to the hero, so the dot product is how far
        // the giver stands to the side in the picture, whichever side it is.
        var across = (hero.Body.Position - eye.Position).Flat.Normalized.Turned(90);
        Assert.InRange(MathF.Abs(Vector3.Dot(giver.Transform.Position - hero.Body.Position, across)), 0.8f, 2);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, 10)]
    public void Who_has_walked_and_stands_turns_a_little(bool isSteered, int step)
    {
        Screen.HidesPointer = true;
        _game.Update(30);
        _game.Player.Move(Vector2.UnitY);
        _game.Update(60);
        _game.Player.Move(Vector2.Zero);
        _game.Update(40);
        if (isSteered)
            _game.Player.Look(new(100, 0), 0.2f);
        _game.Update(20);
        // A step of 10 updates after steering is the third case: so short a walk must not make the
        // camera forget the view that the player chose. With a step of 0 the hero just goes on
        // standing.
        _game.Player.Move(step > 0 ? Vector2.UnitY : Vector2.Zero);
        _game.Update(step);
        _game.Player.Move(Vector2.Zero);
        _game.Update(20);
        var chosen = Heading;
        _game.Update(240);
        // Holds for all three cases: the hero is seen at an angle, whether the camera came there
        // by itself or was turned there. Only a steered view must also stay where it was, within
        // half a degree.
        Assert.InRange(MathF.Abs(float.AngleBetween(Heading, _game.Services.Get<IPlayerProvider>().Unit!.Body.Forward.Heading)), 30, 110);
        if (isSteered)
            Assert.Equal(chosen, Heading, 0.5f);
    }

    [Theory]
    [InlineData(-25, 20)]
    [InlineData(25, 20)]
    [InlineData(-65, 4)]
    [InlineData(65, 4)]
    public void The_camera_of_who_rests_keeps_the_goal_that_it_shows(float beside, float distance)
    {
        _game.Update(30);
        var camera = _game.Services.Get<ICameraManager>().PlayerCamera!;
        camera.AxisRotations = new(60, camera.AxisRotations.Y); // a view that it would leave to the left
        _game.Player.Move(Vector2.UnitY);
        _game.Update(60);
        _game.Player.Move(Vector2.Zero);
        _game.Update(10);
        // The goal is fixed in the world from here on. Its angle is measured at the hero but
        // FromMiddle measures at the camera, so the starting value is taken by a call and not from
        // the parameter.
        var goal = _game.Services.Get<IPlayerProvider>().Unit!.Body.Position + Vector3.Forward.Turned(Heading + beside) * distance;
        var before = FromMiddle();
        _game
            .Services.Get<IPointsOfInterestStorage>()
            .Add(new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(goal), IndicatorType.ReachPoint));
        _game.Update(300);
        // The camera may turn towards the goal as far as it likes, but may bring it no more than 2
        // degrees further from the middle.
        Assert.InRange(FromMiddle(), 0, before + 2);

        float FromMiddle() => MathF.Abs(float.AngleBetween(Heading, (goal - Scenes.Find<CameraRig>()!.Camera.Transform.Position).Heading));
    }

    /// <summary>
    /// Without steering the view must turn by 10 to 100 degrees. Steering before the walk or in
    /// front of the wall must each be enough to keep it within half a degree.
    /// </summary>
    [Theory]
    [InlineData(false, false, 10, 100)]
    [InlineData(false, true, 0, 0.5f)]
    [InlineData(true, false, 0, 0.5f)]
    public void The_view_of_who_stops_before_a_wall_soon_opens_along_it(bool isSteered, bool wasSteered, float least, float most)
    {
        Screen.HidesPointer = true;
        var hero = _game.Services.Get<IPlayerProvider>().Unit!.Body;
        _game.Update(30);
        if (wasSteered)
            _game.Player.Look(new(10, 0), 0.2f);
        _game.Update(20);
        _game.Player.Move(Vector2.UnitY);
        _game.Update(60);
        _game.Player.Move(Vector2.Zero);
        var ahead = Vector3.Forward.Turned(Heading);
        var wall = new SceneObject("Wall") { Layer = UnitUtils.EnvironmentLayer };
        // The wall is 1 thick and centred 4 ahead, so its face is 3.5 metres from where the hero
        // is when he is told to stop.
        wall.Transform.Place = Place.Facing(hero.Position + ahead * 4, ahead);
        wall.Add(new Collider { Shape = Shape.Box(new(20, 20, 1)) });
        if (isSteered)
            _game.Player.Look(new(10, 0), 0.5f);
        _game.Update(40);
        // Noted 40 updates after the stop, so only the turn within the following 80 updates
        // counts.
        var before = Heading;
        _game.Update(80);
        Assert.InRange(MathF.Abs(float.AngleBetween(before, Heading)), least, most);
    }

    [Fact]
    public void The_camera_steps_back_from_a_wall_that_fills_the_picture()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!.Body;
        var eye = Scenes.Find<CameraRig>()!.Camera.Transform;
        _game.Update(60);
        _game.Player.Look(new(10, 0), 0.2f); // so that it does not turn away
        _game.Update(200);
        // The distance with nothing in the way, taken after the camera has had 200 updates to
        // settle. The check at the end wants 2 to 4 metres more than this.
        var open = Vector3.Distance(eye.Position, hero.Position);
        var wall = new SceneObject("Wall") { Layer = UnitUtils.EnvironmentLayer };
        wall.Transform.Place = Place.Facing(hero.Position + eye.Forward.Flat.Normalized * 3, eye.Forward.Flat);
        wall.Add(new Collider { Shape = Shape.Box(new(20, 20, 1)) });
        _game.Update(200);
        Assert.InRange(Vector3.Distance(eye.Position, hero.Position) - open, 2, 4);
    }

    [Fact]
    public void The_camera_steps_back_from_who_flies_against_a_wall()
    {
        new Situation { Hero = "WizardMain" }.Arrange();
        _game.Update(120);
        // Looked up only after the situation is arranged, since that names another hero.
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var eye = Scenes.Find<CameraRig>()!.Camera.Transform;
        hero.Body.Transform.Position += Vector3.Up * 12;
        _game.Update(10);
        // He is lifted first and floats from there. The open distance is taken in the air too, so
        // that both measurements are of a flying hero.
        hero.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        _game.Update(200);
        var open = Vector3.Distance(eye.Position, hero.Body.Position);
        var wall = new SceneObject("Wall") { Layer = UnitUtils.EnvironmentLayer };
        wall.Transform.Place = Place.Facing(hero.Body.Position + eye.Forward.Flat.Normalized * 3, eye.Forward.Flat);
        wall.Add(new Collider { Shape = Shape.Box(new(40, 40, 1)) });
        _game.Player.Move(Vector2.UnitY);
        _game.Update(200);
        // Had he dropped to the ground meanwhile, the distance below would say nothing about
        // flight.
        Assert.True(hero.State.FloatInAir);
        Assert.InRange(Vector3.Distance(eye.Position, hero.Body.Position) - open, 1.5f, 4.5f);
    }

    [Fact]
    public void The_camera_takes_the_side_that_has_no_wall()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!.Body;
        var eye = Scenes.Find<CameraRig>()!.Camera.Transform;
        _game.Update(60);
        _game.Player.Look(new(10, 0), 0.2f);
        _game.Update(200);
        // A positive product means that the camera is to the right of the hero. This must hold
        // first, because the wall is then built on that very side, its face 1.5 metres from him.
        Assert.InRange(Vector3.Dot(eye.Position - hero.Position, eye.Right), 0.5f, 1);
        var wall = new SceneObject("Wall") { Layer = UnitUtils.EnvironmentLayer };
        wall.Transform.Place = Place.Facing(hero.Position + eye.Right * 2, eye.Right);
        wall.Add(new Collider { Shape = Shape.Box(new(20, 20, 1)) });
        _game.Update(200);
        Assert.InRange(Vector3.Dot(eye.Position - hero.Position, eye.Right), -1, -0.5f);
    }

    [Fact]
    public void Who_stands_before_something_to_use_keeps_looking_at_it()
    {
        _game.SendTo("WindowNine");
        _game.Update(40);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!.Body;
        var (view, facing) = (Heading, hero.Forward.Heading);
        // Makes sure that there is something to use here. Otherwise an unmoved view would prove
        // nothing about it.
        Assert.NotEmpty(_game.Services.Get<IInteractableButtonsService>().ActiveButtons);
        _game.Update(300);
        Assert.Equal(view, Heading, 0.5f);
        Assert.Equal(facing, hero.Forward.Heading, 0.5f);
    }
}
