/*
 * Drives interface helpers on a test engine whose renderer records what it is asked to draw. The
 * constructor sets up the engine and then a canvas, and Box hangs widgets into that canvas. Tests
 * of animations start something, let the engine run a number of updates and then read the widget's
 * state. Dispose ends the engine after each test.
 */
using Engine.Rendering;
using Engine.UI;

namespace Core.Tests;

public sealed class InterfaceHelperTests : IDisposable
{
    private readonly Sketchbook _drawn = new();
    private readonly TestEngine _engine;
    private readonly Canvas _canvas;

    public InterfaceHelperTests()
    {
        // The engine comes before the canvas, because scene objects are created without being
        // handed one.
        _engine = new(new() { Renderer = _drawn });
        _canvas = new SceneObject("Canvas").Add(new Canvas());
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// The camera looks along positive Y of the plane, so directions pass through unturned. A stick
    /// at rest must give zero, not the NaN that normalizing a zero vector yields.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 0), InlineData(-1, 0, -1, 0), InlineData(0, -1, 0, -1), InlineData(0, 0, 0, 0)]
    public void A_stick_points_as_the_camera_sees_it(float x, float y, float worldX, float worldZ)
    {
        var way = CameraUtility.ConvertToCameraDirection(new(x, y), Vector2.UnitY);
        Assert.Equal(0, Vector2.Distance(new(worldX, worldZ), way), 0.0001);
    }

    [Fact]
    public void A_panel_follows_a_point_of_the_world()
    {
        var camera = new SceneObject("Camera").Add(new SceneCamera());
        var panel = Box(new(10, 10));
        // A point straight ahead lands in the middle of the canvas. Z tells the side: 1 before the
        // camera, -1 behind it.
        Assert.Equal(0, Vector3.Distance(new(960, 540, 1), UiUtility.WorldToUISpace(_canvas, new(0, 0, 10), camera)), 0.01);
        Assert.Equal(-1, UiUtility.WorldToUISpace(_canvas, new(0, 0, -10), camera).Z);

        var isOnScreen = false;
        Assert.True(UiUtility.TryUpdatePosition(camera, _canvas, new(0, 0, 10), 10000, panel.Transform, ref isOnScreen));
        Assert.True(isOnScreen);
        Assert.Equal(0, Vector2.Distance(new(960, 540), panel.ScreenArea.Center), 0.01);
        Assert.False(UiUtility.TryUpdatePosition(null, _canvas, default, 1, panel.Transform, ref isOnScreen));
    }

    [Fact]
    public void A_prepared_move_saves_the_time_of_the_way_already_made()
    {
        var box = Box(new(10, 10));
        TweenPresetUtility.StartPrepareMove(
            box,
            new()
            {
                StartOffset = new(0, 50),
                EndPosition = new(0, 100),
                DurationToEndPosition = 1,
                DurationToStartPosition = 1,
            }
        );
        // Preparing puts the box at its start offset at once, before any update.
        Assert.Equal(new(0, 50), box.Offset);
        // From 50 to 100 is half of the whole way, so it takes half of the one second, about 30
        // updates. The way back starts at the end position and needs the full second, about 60.
        _engine.Update(31);
        Assert.Equal(100, box.Offset.Y, 1f);
        _engine.Update(65);
        Assert.Equal(new(0, 0), box.Offset);
    }

    [Fact]
    public void A_button_swells_while_pressed_also_while_the_game_is_paused()
    {
        var button = Box(new(10, 10)).Add(new AnimatedImage { IsEnabled = true });
        // Game time stands still from here on, so the swelling has to run on time that ignores the
        // scale.
        Clock.Scale = 0;
        button.StartTouchDown();
        _engine.Update(20);
        Assert.Equal(1 + UiSettings.Instance.ScaleDlt.X, button.Transform.LocalScale.X, 0.001);
        button.StartTouchUp();
        _engine.Update(20);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
    }

    [Fact]
    public void Something_that_pulses_tells_its_end_once_also_when_switched_off()
    {
        var ends = 0;
        var pulse = Box(new(10, 10))
            .Add(
                new UIScalableObject
                {
                    PlayOnAwake = false,
                    Loop = false,
                    FinalScale = new(2),
                    AnimationLength = 0.5f,
                }
            );
        pulse.FinishAction += () => ends++;
        pulse.StartScaling();
        _engine.Update(15);
        // 15 updates are half of the 0.5 seconds, so the scale is halfway between 1 and 2.
        Assert.Equal(1.5f, pulse.Transform.LocalScale.X, 0.05);
        // Runs well past the end, to show that the end is told once and not again on later
        // updates.
        _engine.Update(30);
        Assert.Equal(1, ends);
        pulse.StartScaling();
        // Switching the object off in the middle of a run must report the end at once, without
        // another update.
        pulse.SceneObject.IsActive = false;
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Particles_are_drawn_between_widgets_and_not_in_the_world()
    {
        var box = Box(new(100, 100));
        box.Add(
            new ParticleEffect
            {
                Settings = new()
                {
                    Burst = 3,
                    Rate = 0,
                    MovesWithObject = true,
                    Speed = default,
                    SmallestSize = new(8),
                    LargestSize = new(8),
                },
            }
        );
        box.Add(new UIParticleSystem());
        _engine.Update();
        _engine.Host.Draw();
        Assert.Equal(3 * 2 * 4, _drawn.Corners.Count);
        // A particle of size 8 has its corners 4 * 1.414 = 5.66 from its centre. Without speed the
        // particles stay in the middle of the box, which is the middle of the canvas.
        Assert.All(_drawn.Corners, corner => Assert.InRange(Vector2.Distance(corner, new(960, 540)), 5, 7));
        Assert.Equal(0, _drawn.Flats);
    }

    /// <summary>
    /// With no offset given, the box sits in the middle of the canvas, at (960, 540).
    /// </summary>
    private UiBox Box(Vector2 size) => new SceneObject("Box", _canvas.Transform).Add(new UiBox { Size = size });

    /// Stores the corners of the last picture.
    private sealed class Sketchbook : IRenderDevice
    {
        public List<Vector2> Corners { get; } = [];
        public int Flats { get; private set; }
        public GraphicsFacts Facts { get; } = new("None", "None", 0);

        public void Draw(DrawFrame frame)
        {
            // Flats holds the count of the latest frame, while corners are appended, so they add
            // up over several calls.
            Flats = frame.Flats.Count;
            foreach (var sheet in frame.Interface)
            foreach (ref readonly var corner in sheet.Corners)
                Corners.Add(corner.Position);
        }
    }
}
