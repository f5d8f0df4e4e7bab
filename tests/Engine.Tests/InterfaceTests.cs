/*
 * Checks the interface on a virtual engine: layout of boxes, frame and text geometry, fading and
 * opacity, and how clicks, focus and fingers find their widget. Most tests build a canvas, hang
 * boxes below it with `Box`, run updates where layout or drawing has to settle, and read the
 * result from the box, from `canvas.Drawn` or from `engine.Ui`. The canvas measures 1920 by 1080
 * here, so its middle is (960, 540). Small private classes stand in for a font, an opaque graphic
 * and a touch device, to keep the expected numbers simple.
 */
namespace Engine.Tests;

public class InterfaceTests
{
    /// A font in which every letter is as wide as half the em.
    private sealed class PlainFont : Font
    {
        public override FieldSheet Sheet { get; } = new(1, 1, () => new Half[1]);

        /// <summary>
        /// The measures do not depend on the letter, and neither does Gap, so the width of a text
        /// follows from the number of its letters alone.
        /// </summary>
        public override FontLetter Letter(char letter) => new(letter, new(default, Vector2.One, default, Vector2.One), 0, 4);

        public override float Gap(char left, char right) => 3;

        public override FontIcon? Icon(string name) => null;
    }

    /// <summary>
    /// Puts a new object with a UiBox below `parent` and returns the box. The offset runs from the
    /// anchor to the middle of the box: BottomLeft with (200, 100) puts the middle at (200, 100).
    /// </summary>
    private static UiBox Box(Transform parent, Rect anchors, Vector2 size, Vector2 offset = default) =>
        new SceneObject("Box", parent).Add(
            new UiBox
            {
                Anchors = anchors,
                Size = size,
                Offset = offset,
            }
        );

    [Fact]
    public void A_box_keeps_to_its_anchors_when_its_parent_grows()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var panel = Box(canvas.Transform, Anchor.BottomLeft, new(100, 50), new(200, 100));
        var corner = Box(panel.Transform, Anchor.TopRight, new(10, 10));
        var filling = new SceneObject("Filling", panel.Transform).Add(new UiBox { Anchors = Anchor.Fill, Growth = new(-20, -10) });

        // The panel is 100 by 50 around (200, 100), so its top right corner is (250, 125). At 300
        // by 150 the middle stays and the corner moves to (350, 175). No update runs in between,
        // so reading ScreenArea has to bring the layout up to date.
        Assert.Equal(new(250, 125), corner.ScreenArea.Center);
        panel.Size = new(300, 150);
        Assert.Equal(new(350, 175), corner.ScreenArea.Center);
        // Fill takes the size of the parent and Growth is added to it: 300 - 20 and 150 - 10.
        Assert.Equal(new(280, 140), filling.Size);
    }

    [Theory]
    [InlineData("grows")]
    [InlineData("grows while hidden")]
    [InlineData("is left")]
    public void The_layout_reaches_a_box_that_had_come_to_rest_when_its_parent(string change)
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var window = Box(canvas.Transform, Anchor.Center, new(500, 500));
        var group = window.Add(new UiGroup());
        var (panel, larger) = (Box(window.Transform, Anchor.Center, new(100, 50)), Box(window.Transform, Anchor.Center, new(300, 150)));
        var corner = Box(panel.Transform, Anchor.TopRight, new(10, 10));
        // Two frames let the layout come to rest. Only then does the test show that a later change
        // wakes it again.
        engine.Update();
        engine.Update();

        // Alpha 0 hides the whole window while the panel grows. The growth must not be lost: it
        // has to show once the group is visible again.
        group.Alpha = change == "grows while hidden" ? 0 : 1;
        if (change == "is left")
            corner.Transform.AttachTo(larger.Transform, corner.Transform.LocalPlace);
        else
            panel.Size = larger.Size;
        engine.Update();
        group.Alpha = 1;
        engine.Update();

        // In all three cases the parent ends up 300 by 150, and half of that is the way from its
        // middle to its top right corner.
        Assert.Equal(new(150, 75, 0), corner.Transform.LocalPosition);
    }

    [Fact]
    public void Offset_and_position_are_one_value()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var box = Box(canvas.Transform, Anchor.Center, new(10, 10), new(5, 0));
        box.Transform.LocalPosition += new Vector3(7, 0, 0);
        // Moving the transform by 7 shows up in Offset, 5 + 7 = 12. The other way round, Offset
        // (1, 2) from the middle of the canvas gives (961, 542).
        Assert.Equal(new(12, 0), box.Offset);
        box.Offset = new(1, 2);
        Assert.Equal(new Vector3(961, 542, 0), box.Transform.LocalPosition);
    }

    [Fact]
    public void The_edges_of_a_frame_keep_their_size_while_its_middle_stretches()
    {
        var pen = new UiPen();
        pen.Frame(
            new(8, 8),
            new(new(Vector2.Zero, new(100, 40)), Color.White),
            new(Vector2.Zero, Vector2.One),
            new(2, 3, 4, 1),
            new(0.25f, 0.375f, 0.5f, 0.125f)
        );
        // A frame is nine rectangles with four corners each.
        Assert.Equal(9 * 4, pen.Corners.Length);
        // The edges keep 2 on the left and 4 on the right, so X is cut at 2 and 100 - 4 = 96. Y is
        // cut at 3 and 40 - 1 = 39. In the picture the cuts lie at 0.25 and 1 - 0.5.
        Assert.Equal([0, 2, 96, 100], Seen(corner => corner.Position.X));
        Assert.Equal([0, 3, 39, 40], Seen(corner => corner.Position.Y));
        Assert.Equal([0, 0.25f, 0.5f, 1], Seen(corner => corner.Place.X));

        pen.Clear();
        pen.Frame(
            new(8, 8),
            new(new(Vector2.Zero, new(3, 40)), Color.White),
            new(Vector2.Zero, Vector2.One),
            new(2, 3, 4, 1),
            new(0.25f, 0.375f, 0.5f, 0.125f)
        );
        // A width of 3 has no room for edges of 2 + 4. Both shrink by 3 / 6 to 1 and 2, so the
        // middle has no width and its two cuts fall together at 1.
        Assert.Equal([0, 1, 3], Seen(corner => corner.Position.X));

        // Gives the different values of one coordinate in rising order, so the asserts do not
        // depend on the order in which the corners were written.
        float[] Seen(Func<UiVertex, float> part) => [.. pen.Corners.ToArray().Select(part).Distinct().Order()];
    }

    [Fact]
    public void Text_breaks_between_words_and_tags_take_no_room()
    {
        Font.Standard = new PlainFont();
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var label = Box(canvas.Transform, Anchor.Center, new(100, 100)).Add(new Label { FontSize = 14, Text = "one <b>two</b> three" });

        var line = label.SizeFor();
        Assert.Equal(18, line.Y, 3);
        // One less than the full width forces a break, so the height doubles from 18 to 36 and the
        // widest line gets shorter.
        var broken = label.SizeFor(line.X - 1);
        Assert.Equal(36, broken.Y, 3);
        Assert.True(broken.X < line.X);
        label.Text = "two !";
        var last = label.SizeFor().X;
        label.Text = "one two !";
        // The break has to fall before "two", so that "!" is not left alone on a line. The widest
        // line is then "two !". A break before "!" would leave the wider "one two".
        Assert.Equal(last, label.SizeFor(label.SizeFor().X - 1).X, 3);
        // A "<" that opens no tag is plain text and must not upset the measuring.
        label.Text = "1 < 2";
        Assert.Equal(18, label.SizeFor().Y, 3);
    }

    [Fact]
    public void A_curtain_fades_what_is_behind_it()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        Box(canvas.Transform, Anchor.Center, new(100, 100)).Add(new Slab());
        var curtain = Box(canvas.Transform, Anchor.Center, new(100, 100));
        curtain.Add(new UiGroup { Alpha = 0.75f });
        curtain.Add(new UiCurtain());
        curtain.Add(new Slab());

        engine.Update();

        // The spots come in drawing order. What lies behind the curtain is left with 1 - 0.75 =
        // 0.25, and the curtain's own slab has the 0.75 of its group.
        Assert.Equal([0.25f, 0.75f], canvas.Drawn.Spots.ToArray().Select(spot => spot.Alpha));
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(0.9f, 0, false)]
    [InlineData(1, 5, false)]
    public void What_is_opaque_hides_the_world_once_it_has_come_in_and_fills_the_screen(float alpha, float aside, bool hidesWorld)
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var window = Box(canvas.Transform, Anchor.Fill, canvas.Size, new(aside, 0));
        window.Add(new UiGroup { Alpha = alpha });
        window.Add(new Ground());

        engine.Update();
        // The answer is read after painting, once the opaque shapes have been gone through.
        canvas.Drawn.Paint();

        Assert.Equal(hidesWorld, canvas.Drawn.HidesWorld);
    }

    /// <summary>
    /// Claims to be opaque and fills its whole box, so that only the fading and the place of the
    /// window decide the test.
    /// </summary>
    private sealed class Ground : UiGraphic
    {
        public override bool IsOpaque => true;

        protected override void Draw(UiPen pen) => pen.Shape(new UiShape(Box.Area, Color));
    }

    [Fact]
    public void The_front_widget_feels_the_pointer_unless_its_group_lets_it_through()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var clicks = new List<string>();
        foreach (var name in (string[])["back", "front"])
        {
            var box = Box(canvas.Transform, Anchor.Center, new(100, 100));
            box.Add(new Slab());
            box.Add(new UiGroup());
            box.Add(new Button()).Clicked += () => clicks.Add(name);
        }

        engine.Update();
        Click();
        // Child 1 was added last and lies in front. Once its group lets pointers through, the next
        // click reaches the box behind.
        canvas.Transform.Child(1).Get<UiGroup>().CatchesPointers = false;
        Click();
        // The back box still catches the pointer, so `At` finds it, but its button no longer
        // answers. The third click therefore adds nothing to the list.
        canvas.Transform.Child(0).Get<UiGroup>().IsInteractive = false;
        Click();
        Assert.Equal(["front", "back"], clicks);

        void Click()
        {
            // Takes the first hit in the middle of the canvas, which is the front one. An empty
            // result would fail here by its index.
            var front = engine.Ui.At(new(960, 540))[0];
            engine.Ui.Send(front, new(PointerKind.Click, 0, new(960, 540)));
        }
    }

    [Fact]
    public void The_focus_leaves_a_leaning_column_sideways()
    {
        var player = new ScriptedInput();
        using var engine = new EngineHost(new() { IsVirtual = true, Input = player });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var top = Add(new(300, 0));
        // `below` sits 10 to the left of `top` but 60 under it, so Left must skip it for `beside`,
        // 800 away. Down must choose `below`, although `beside` is only 40 lower.
        var below = Add(new(290, -60));
        var beside = Add(new(-500, -40));
        engine.Update();
        engine.Ui.Focus = top;
        Press(Key.Left);
        Assert.Same(beside, engine.Ui.Focus);
        engine.Ui.Focus = top;
        Press(Key.Down);
        Assert.Same(below, engine.Ui.Focus);

        SceneObject Add(Vector2 offset)
        {
            var box = Box(canvas.Transform, Anchor.Center, new(80, 40), offset);
            box.Add(new Slab());
            box.Add(new Button());
            return box.SceneObject;
        }

        void Press(Key key)
        {
            // The press is shorter than a frame, and the updates after it give the focus time to
            // move and the key time to come up.
            player.Press(key, 0.01f);
            for (var i = 0; i < 3; i++)
                engine.Update();
        }
    }

    [Fact]
    public void Each_finger_holds_its_own_widget()
    {
        var hand = new Hand();
        using var engine = new EngineHost(new() { IsVirtual = true, Input = hand });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var told = new List<string>();
        var left = Area("left", new(100, 100));
        var right = Area("right", new(400, 100));
        engine.Update();

        // Pointers are numbered one above the finger: finger 7 tells as 8 and finger 8 as 9. A
        // finger missing from the next call has been lifted.
        Touch((7, left), (8, right));
        Touch((7, left), (8, right + new Vector2(0, 30)));
        Touch((8, right + new Vector2(0, 30)));
        Touch();
        Assert.Equal(
            ["left down by 8", "right down by 9", "right dragged by 9", "left up by 8", "left clicked by 8", "right up by 9"],
            told
        );

        Vector2 Area(string name, Vector2 at)
        {
            var box = Box(canvas.Transform, Anchor.BottomLeft, new(200, 100), at);
            box.Add(new Picture());
            var area = box.Add(new PointerArea());
            area.Pressed += pointer => told.Add($"{name} down by {pointer.Pointer}");
            area.Released += pointer => told.Add($"{name} up by {pointer.Pointer}");
            // Only "left" listens for clicks, so the list says nothing about whether the dragged
            // finger on the right also clicked.
            if (name == "left")
                area.Clicked += pointer => told.Add($"{name} clicked by {pointer.Pointer}");
            area.Dragged += pointer => told.Add($"{name} dragged by {pointer.Pointer}");
            return at;
        }

        void Touch(params (int Finger, Vector2 At)[] fingers)
        {
            hand.Fingers = fingers;
            engine.Update();
        }
    }

    private sealed class Hand : IInputDevice
    {
        public (int Finger, Vector2 At)[] Fingers { get; set; } = [];

        /// <summary>
        /// Reports the fingers anew at each reading. Nothing is sent for a lifted finger; it is
        /// simply no longer in the list.
        /// </summary>
        public void Read(InputReading reading)
        {
            foreach (var (finger, at) in Fingers)
                reading.Touch(new(finger, at, default));
        }

        public string NameOf(Key key) => "";

        public void MovePointer(Vector2 to) { }

        public void Rumble(float deep, float high) { }
    }

    [Fact]
    public void A_stack_puts_its_active_children_side_by_side_and_a_fitted_box_holds_them()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var row = Box(canvas.Transform, Anchor.Center, new(10, 10));
        row.Add(new StackLayout { Spacing = 5, Padding = new(2, 2, 2, 2) });
        row.Add(new FitContent());
        var boxes = Enumerable.Range(0, 3).Select(_ => Box(row.Transform, Anchor.Center, new(20, 8))).ToArray();
        boxes[1].SceneObject.IsActive = false;
        engine.Update();
        // The inactive box takes neither room nor spacing: 2 + 20 + 5 + 20 + 2 = 49 wide and 2 + 8
        // + 2 = 12 high. The two left start 20 + 5 = 25 apart.
        Assert.Equal(new(49, 12), row.Size);
        Assert.Equal(25, boxes[2].ScreenArea.Min.X - boxes[0].ScreenArea.Min.X, 3);
    }
}
