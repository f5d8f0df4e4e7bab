/*
 * Runs an input map against a scripted player and checks what the actions, the input kind, the
 * rumble and the virtual mouse make of it. Each test sets the state of `_player` or `_thumb`,
 * calls `_engine.Update()` so that the engine reads the device, and then looks at actions fetched
 * from `Current.Input`. Presses and releases last one frame, so the asserts have to stand right
 * after the update they belong to. The engine asks `_thumb`, which passes on all of `_player` and
 * adds a right stick.
 */
using Engine.Tests.Assets;

namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly ScriptedInput _player = new();
    /// <summary>
    /// Wraps `_player` and is the device the engine really reads. Tests still script `_player`, and
    /// use this one only for the right stick and to see where the pointer was sent.
    /// </summary>
    private readonly RightThumb _thumb;
    private readonly EngineHost _engine;

    /// <summary>
    /// Builds the wrapper before the engine, because the engine takes it as its input. The map is
    /// served from memory under the name "Input". The 0.5 scale on MouseMove and the two keys of
    /// Jump are what later tests count on.
    /// </summary>
    public InputTests()
    {
        _thumb = new(_player);
        _engine = new(
            new()
            {
                IsVirtual = true,
                Input = _thumb,
                Files = new TextFiles(
                    (
                        "Input",
                        """
                        {
                          "$type": "InputMap",
                          "actions": {
                            "Move": [{ "key": "W", "direction": [0, 1] }, { "key": "D", "direction": [1, 0] }, { "key": "PadLeftStick" }],
                            "Look": [{ "key": "MouseMove", "scale": 0.5 }, { "key": "PadRightStick" }],
                            "Jump": [{ "key": "Space" }, { "key": "PadSouth" }]
                          }
                        }
                        """
                    )
                ),
            }
        );
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_press_is_told_once_and_so_is_its_end()
    {
        var jump = Current.Input.Action("Jump");
        _player.Hold("Jump");
        _engine.Update();
        Assert.Equal((true, true, false), (jump.IsDown, jump.IsPressed, jump.IsReleased));
        // Jump is already held, so a second key of the same action must not count as a new press:
        // IsDown stays true and IsPressed falls back to false.
        _player.Hold(Key.PadSouth);
        _engine.Update();
        Assert.Equal((true, false), (jump.IsDown, jump.IsPressed));
        _player.ReleaseAll();
        _engine.Update();
        Assert.Equal((false, true), (jump.IsDown, jump.IsReleased));
        _engine.Update();
        Assert.False(jump.IsReleased);
    }

    [Fact]
    public void An_action_that_is_off_rests_and_wakes_with_the_next_press()
    {
        var jump = Current.Input.Action("Jump");
        jump.IsOn = false;
        _player.Hold("Jump");
        _engine.Update();
        Assert.False(jump.IsDown);
        // The key is still held here. Switching the action on must not turn an old hold into a
        // press, so it stays up until the key has been let go and pressed anew.
        jump.IsOn = true;
        _engine.Update();
        Assert.False(jump.IsDown);
        _player.ReleaseAll();
        _engine.Update();
        _player.Press("Jump");
        _engine.Update();
        Assert.True(jump.IsPressed);
    }

    [Fact]
    public void Keys_and_sticks_give_a_direction_and_the_mouse_its_way()
    {
        var move = Current.Input.Action("Move");
        var look = Current.Input.Action("Look");
        _player.Hold(Key.W);
        _player.Hold(Key.D);
        _player.Look(new(30, -10));
        _engine.Update();
        // W and D add up to (1, 1), whose length is 1.41. The result is cut to length 1 with X and
        // Y equal, so walking diagonally is no faster. The mouse gives 30 * 0.5 = 15.
        Assert.Equal(1, move.Direction.Length(), 4);
        Assert.Equal(move.Direction.X, move.Direction.Y, 4);
        Assert.Equal(15, look.Direction.X, 3);
        Assert.Equal(InputKind.KeyboardAndMouse, Current.Input.Kind);

        _player.ReleaseAll();
        // A stick at 0.1 counts as resting, and 0.55 comes out as 0.5. The raw value is therefore
        // rescaled beyond the dead zone, not just cut off below it.
        _player.Move(new(0, 0.1f));
        _engine.Update();
        Assert.Equal((Vector2.Zero, Vector2.Zero), (move.Direction, look.Direction));
        _player.Move(new(0, 0.55f));
        _engine.Update();
        Assert.Equal(0.5f, move.Direction.Y, 3);
        Assert.Equal(InputKind.Pad, Current.Input.Kind);

        // The system moves the pointer when a window releases it. The player has not used the mouse.
        _player.Point(new(300, 200));
        // The stick goes back to rest so that the kind can only stay Pad because it is remembered,
        // not because the stick is still pushed.
        _player.Move(Vector2.Zero);
        _engine.Update();
        Assert.Equal(InputKind.Pad, Current.Input.Kind);
    }

    [Fact]
    public void A_touched_screen_moves_the_mouse_too_and_that_is_no_hand_on_it()
    {
        _player.Touch(new(300, 200));
        _engine.Update();
        Assert.Equal(InputKind.Touch, Current.Input.Kind);
        _player.Lift();
        // Mouse movement right after a finger has lifted is put down to the touch, so the kind
        // stays Touch. After 60 quiet frames, one second, the same movement counts as the mouse.
        _player.Look(new(50, 0));
        _engine.Update();
        Assert.Equal(InputKind.Touch, Current.Input.Kind);
        for (var i = 0; i < 60; i++)
            _engine.Update();
        _player.Look(new(50, 0));
        _engine.Update();
        Assert.Equal(InputKind.KeyboardAndMouse, Current.Input.Kind);
    }

    [Fact]
    public void A_script_plays_line_by_line()
    {
        var jump = Current.Input.Action("Jump");
        var move = Current.Input.Action("Move");
        var look = Current.Input.Action("Look");
        // Only `wait` holds the script up here. Walking lasts 60 frames, then the press, the look
        // and the stop all start together, which is why `running` stays at 60 while the jump goes
        // on for 0.5 s, or 30 frames.
        _player.Play(
            """
            # runs, jumps after a second and looks around
            move 0 1
            wait 1
            press Jump 0.5
            look 60 0 0.5
            move 0 0
            """
        );
        var running = 0;
        var jumping = 0;
        var presses = 0;
        var looked = 0f;
        // Updates before it asks IsDone, so the frame in which the script ends is counted too.
        do
        {
            _engine.Update();
            if (move.Direction.Y > 0)
                running++;
            if (jump.IsDown)
                jumping++;
            if (jump.IsPressed)
                presses++;
            looked += look.Direction.X;
        } while (!_player.IsDone);
        Assert.Equal((60, 30, 1), (running, jumping, presses));
        // The 60 in the script is the whole way, spread over half a second. With the scale of 0.5
        // the frames add up to 30.
        Assert.Equal(30, looked, 2);
        // A misspelled action name throws at once, so a script cannot quietly do nothing.
        Assert.Throws<ArgumentException>(() => _player.Press("Jmup"));
    }

    [Fact]
    public void The_pad_trembles_for_its_time()
    {
        Current.Input.Rumble(0.2f, 0.7f, 0.5f);
        _engine.Update();
        Assert.Equal(0.7f, _player.Trembling);
        // Half a second is 30 frames. Together with the update above 31 have run, so the time is
        // over and the motors must stand still.
        for (var i = 0; i < 30; i++)
            _engine.Update();
        Assert.Equal(0, _player.Trembling);
    }

    [Fact]
    public void A_pad_that_is_pulled_out_lets_go_and_is_missed()
    {
        var jump = Current.Input.Action("Jump");
        var move = Current.Input.Action("Move");
        var lost = 0;
        Current.Input.PadLost += () => lost++;
        _player.Hold(Key.PadSouth);
        _player.Move(new(0, 1));
        _engine.Update();
        // The script still holds the button and the stick. Losing the pad alone has to release the
        // action, empty the direction and raise PadLost once.
        _player.HasPad = false;
        _engine.Update();
        Assert.Equal((true, false, Vector2.Zero), (jump.IsReleased, jump.IsDown, move.Direction));
        Assert.Equal((1, InputKind.KeyboardAndMouse), (lost, Current.Input.Kind));

        _player.HasPad = true;
        _engine.Update();
        // The button was held all along, so the returning pad gives a fresh press and becomes the
        // kind in use again.
        Assert.Equal((true, InputKind.Pad), (jump.IsPressed, Current.Input.Kind));

        // A pad that is not in use may be unplugged without a warning.
        _player.ReleaseAll();
        _player.Move(Vector2.Zero);
        // Pressing W makes the keyboard the kind in use, so the second unplugging leaves `lost` at
        // 1.
        _player.Press(Key.W);
        _engine.Update();
        _player.HasPad = false;
        _engine.Update();
        Assert.Equal(1, lost);
    }

    [Fact]
    public void A_stick_that_moves_the_pointer_turns_nothing_else()
    {
        var look = Current.Input.Action("Look");
        _thumb.Way = new(1, 0);
        _engine.Update();
        Assert.Equal(new(1, 0), look.Direction);

        new SceneObject("Cursor").Add(new VirtualMouse());
        _engine.Update();
        _engine.Update();
        // The virtual mouse takes the right stick for itself: Look gets nothing, yet the stick
        // still counts as use of the pad.
        Assert.Equal((Vector2.Zero, InputKind.Pad), (look.Direction, Current.Input.Kind));
        Assert.True(_thumb.Pointer.X > 0);
    }

    [Fact]
    public void A_pointer_that_is_put_somewhere_goes_on_from_there_with_any_stick_or_arrow()
    {
        var cursor = new SceneObject("Cursor").Add(new VirtualMouse());
        _player.Point(new(10, 10));
        _player.Move(new(0, 1));
        _player.Hold(Key.PadRight);
        _engine.Update();

        cursor.MoveTo(new(500, 500));
        _engine.Update();
        // The stick pushes Y and the arrow pushes X, so both must pass 500 after one frame. A
        // cursor that went on from its old place near (10, 10) would fail.
        Assert.True(_thumb.Pointer is { X: > 500, Y: > 500 });
    }

    /// Holds the right stick. All other input comes from `player`.
    private sealed class RightThumb(IInputDevice player) : IInputDevice
    {
        public Vector2 Way { get; set; }
        public Vector2 Pointer { get; private set; }

        public void Read(InputReading reading)
        {
            player.Read(reading);
            // Added after the player's own reading, in the same frame, so the two act as one
            // device.
            reading.Move(Key.PadRightStick, Way);
        }

        public string NameOf(Key key) => player.NameOf(key);

        /// <summary>
        /// Keeps the target for the asserts and passes the same value on, so `player` knows the new
        /// place too.
        /// </summary>
        public void MovePointer(Vector2 to) => player.MovePointer(Pointer = to);

        public void Rumble(float deep, float high) => player.Rumble(deep, high);
    }
}
