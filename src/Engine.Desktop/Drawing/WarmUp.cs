using System.Collections.Concurrent;

namespace Engine.Desktop.Drawing;

/// Compiles shaders in advance. A driver compiles a shader when it is first used for drawing, which takes up to a fifth of a second, and
/// keeps the result on disk. So other threads draw one of everything while the game still loads, and the game's own thread later finds all
/// results. Mesa compiles a shader again for each way of drawing with it, but stores only the first result of a program so that it can be
/// found again. So each job has its own programs, and uses each in only one way.
internal static unsafe class WarmUp
{
    /// The size of the pictures on which a graphics card's shaders are tried.
    private const int CardPixels = 64;

    private static readonly int Threads = Math.Clamp(Environment.ProcessorCount / 2 - 1, 1, 3); // the game needs the other cores
    private static readonly string[] Passes = ["wind", "scan", "shield", "veil"];

    /// Metres before the eye at which things are drawn: one distance for each light zone.
    private static readonly float[] Near = [5, 25];
    private static readonly float[] Far = [600];

    /// The only picture on figures that has no mipmaps.
    private static readonly Texture Palette = new(4, 1);

    private static readonly List<Thread> Working = [];
    private static readonly ManualResetEventSlim Room = new();
    private static ConcurrentQueue<Action> _jobs = [];
    private static ConcurrentQueue<Action> _later = [];

    /// The number of threads that still draw things for the first pictures, and of those that still draw anything.
    private static int _first;
    private static int _working;

    /// Starts the threads. Call it on the thread that has the window's context.
    public static void Begin()
    {
        if (SpareContext.FormatOfWindow() is not { } format)
            return;
        _jobs = new([.. Interfaces(), .. FramesOf(Mood.Day).Select(JobOf)]);
        _later = new([
            .. FramesOf(Mood.Dark).Concat(RareFramesOf(Mood.Day)).Concat(RareFramesOf(Mood.Dark)).Select(JobOf),
            () => DrawAlone(City(Mood.Day, Near), SpareContext.Target),
        ]);
        Room.Set();
        _first = _working = Threads;
        for (var i = 0; i < Threads; i++)
            Working.Add(new(() => Draw(format)) { IsBackground = true, Name = "Warm-up" });
        Working.ForEach(static thread => thread.Start());
    }

    /// The usual frames, drawn with the window's own tools. Even compiled shaders must be loaded from disk and linked, and a picture that
    /// needs twenty at once would be late, such as the first one or the first at night. Rare shaders are left out, so that they take no
    /// memory until needed.
    public static IEnumerable<Action> For(Mood mood, DrawKit kit, PlainPicture picture) =>
        FramesOf(mood).Select(make => (Action)(() => Draw(make(), kit, picture)));

    /// The frames for a graphics card, in both looks. Weak cards begin with the plain one, and others may come to it in play; only the game
    /// knows which is needed first, and not from the beginning.
    public static IEnumerable<Action> ForCard(DrawKit kit, PlainPicture picture, Func<bool> isPlainFirst)
    {
        var plain = new Queue<Action>([.. For(Mood.Day, kit, picture), .. For(Mood.Dark, kit, picture)]);
        var rich = new Queue<Action>(
            from quality in (GraphicsQuality[])[GraphicsQuality.Usual, GraphicsQuality.High] // the more common one comes first
            from mood in (Mood[])[Mood.Day, Mood.Dark]
            from make in FramesOf(mood).Append(() => Things(mood)).Append(() => Glass(mood))
            select (Action)(() => Draw(make(), quality, kit))
        );
        return Enumerable.Repeat(
            () => Try((rich.Count == 0 || isPlainFirst() && plain.Count > 0 ? plain : rich).Dequeue()),
            plain.Count + rich.Count
        );
    }

    /// Draws one of everything, in the look of each quality. What a driver refuses is thrown.
    public static void DrawAll()
    {
        foreach (var draw in Interfaces())
            draw();
        foreach (var mood in (Mood[])[Mood.Day, Mood.Dark])
        {
            Func<DrawFrame>[] frames = [.. FramesOf(mood), .. RareFramesOf(mood)];
            foreach (var make in frames)
                JobOf(make)();
            foreach (var quality in (GraphicsQuality[])[GraphicsQuality.Usual, GraphicsQuality.Best])
            {
                var kit = new DrawKit();
                foreach (var make in frames)
                    Draw(make(), quality, kit);
            }
        }
    }

    private static void Try(Action draw)
    {
        try
        {
            draw();
        }
        catch (InvalidOperationException)
        {
            // Errors are ignored here. They appear again when the game uses the shader.
        }
    }

    private static void Draw(DrawFrame frame, GraphicsQuality quality, DrawKit kit)
    {
        frame.Quality = quality with { Resolution = MathF.Floor(quality.Resolution), ShadowPixels = CardPixels };
        var count = new DrawCount();
        var view = frame.Views[0];
        kit.Items.Prepare(frame);
        kit.Flats.Prepare(frame);
        var scenery = new SceneryOnCard(frame.Scenery.Count > 0 ? frame.Scenery[0] : NoScenery.Make(), kit.Shaders);
        scenery.Begin(frame);
        using var target = new RenderTarget(CardPixels, CardPixels, null, GlName.Rgba8);
        using var picture = new RichPicture(CardPixels, CardPixels, frame.Quality, kit);
        picture.Draw(frame, view, scenery, target, count);
        new ScreenPasses(kit).Draw(frame, view, target, picture.Depth, count);
    }

    /// Draws the whole city, from somewhere above it.
    public static void Draw(Scenery scenery, SceneryOnCard onCard, DrawKit kit, PlainPicture picture)
    {
        var frame = Frame(Mood.Day, null);
        frame.Views[0] = DrawView.Perspective(Place.Facing(new(0, 30, 0), new(1, -0.2f, 1)), 50, 16 / 9f, 0.1f, 3000);
        frame.Scenery.Add(scenery);
        Draw(frame, kit, picture, onCard);
    }

    /// Pauses the threads, because the first pictures of the game need all cores.
    public static void Pause() => Room.Reset();

    /// Continues the threads with the shaders for later pictures.
    public static void GoOn() => Room.Set();

    /// Waits until everything is drawn.
    public static void Complete()
    {
        Working.ForEach(static thread => thread.Join());
        Working.Clear();
    }

    /// Stops the threads. Call it before the program ends, because a driver that is still compiling would crash it.
    public static void End()
    {
        _jobs.Clear();
        _later.Clear();
        Room.Set();
        Complete();
    }

    private static void Draw(int format)
    {
        try
        {
            using var context = SpareContext.Open(format);
            if (context is not null)
            {
                Gl.Enable(GlName.SeamlessCubes); // as Raylib has it: a shader is compiled for all that is switched on
                Do(_jobs);
                if (Interlocked.Decrement(ref _first) == 0 || Room.IsSet)
                    Do(_later);
            }
        }
        catch (Exception error) when (error is InvalidOperationException or DllNotFoundException or EntryPointNotFoundException)
        {
            // A thread without a context draws nothing. Shaders are then compiled when they are needed.
        }
        if (Interlocked.Decrement(ref _working) == 0)
            DriverMemory.Tidy();
    }

    private static void Do(ConcurrentQueue<Action> jobs)
    {
        while (Next(jobs) is { } job)
            job();
    }

    /// The next job. The pause comes before taking a job, because `End` may have emptied the list meanwhile.
    private static Action? Next(ConcurrentQueue<Action> jobs)
    {
        if (jobs == _later)
            Room.Wait();
        return jobs.TryDequeue(out var job) ? job : null;
    }

    private static Action JobOf(Func<DrawFrame> make) =>
        () =>
        {
            var frame = make();
            using var target = TargetFor(frame);
            DrawAlone(frame, target);
        };

    private static void DrawAlone(DrawFrame frame, RenderTarget target)
    {
        var kit = new DrawKit();
        using var picture = new PlainPicture(kit);
        Draw(frame, kit, picture, target);
        Gl.Finish();
    }

    private static IEnumerable<Action> Interfaces() =>
        from isWindow in (bool[])[false, true]
        from picture in PictureKinds().Prepend(null)
        select (Action)(() => DrawInterface(picture, isWindow));

    private static void DrawInterface(Texture? picture, bool isWindow)
    {
        using var target = isWindow ? SpareContext.Target : new(CardPixels, CardPixels, null, GlName.Rgba8);
        target.Begin();
        new InterfaceDrawer(new()).WarmUp(picture);
        Gl.Finish();
    }

    /// The driver compiles separate shaders for pictures with mipmaps, for repeating ones, and for those whose edges are no powers of two.
    private static IEnumerable<Texture?> PictureKinds() =>
        [
            new(4, 4) { HasSmallerSizes = true },
            new(6, 6) { HasSmallerSizes = true },
            new(6, 6) { HasSmallerSizes = true, Repeats = true },
            new(4, 4),
            new(6, 6),
        ];

    /// A target like those of real pictures. Pictures with a transparent background are square.
    private static RenderTarget TargetFor(DrawFrame frame) =>
        frame.Views[0].Background is { A: < 1 }
            ? new(CardPixels, CardPixels, null, GlName.Rgba8)
            : new(SpareContext.Target.Width, SpareContext.Target.Height, null, GlName.Rgba8);

    private static void Draw(DrawFrame frame, DrawKit kit, PlainPicture picture, SceneryOnCard? city = null)
    {
        using var target = TargetFor(frame);
        Draw(frame, kit, picture, target, city);
    }

    private static void Draw(DrawFrame frame, DrawKit kit, PlainPicture picture, RenderTarget target, SceneryOnCard? city = null)
    {
        var count = new DrawCount();
        var view = frame.Views[0];
        kit.Items.Prepare(frame);
        kit.Flats.Prepare(frame);
        var scenery = city ?? new SceneryOnCard(frame.Scenery.Count > 0 ? frame.Scenery[0] : NoScenery.Make(), kit.Shaders);
        scenery.Begin(frame);
        picture.Draw(frame, view, scenery, target, 0.5f, count);
        new ScreenPasses(kit).Draw(frame, view, target, picture.Depth, count);
    }

    /// Frames with the things that nearly every picture shows.
    private static Func<DrawFrame>[] FramesOf(Mood mood) =>
        [
            () => City(mood, Near),
            () => City(mood, Far),
            () => WithPeephole(City(mood, Near)),
            () => WithPeephole(City(mood, Far)),
            () => Bodies(mood),
        ];

    /// Frames with things that appear later in a game.
    private static Func<DrawFrame>[] RareFramesOf(Mood mood) =>
        [
            () => Things(mood),
            () => Glass(mood),
            () => Gleams(mood),
            () => City(mood, Near, new()),
            () => City(mood, Far, new()),
            .. from shader in (string[])["glow", "plain"]
            from picture in PictureKinds()
            select (Func<DrawFrame>)(() => WithSpark(Frame(mood, Color.White), new(shader, picture, IsClear: true))),
        ];

    private static DrawFrame Frame(Mood mood, Color? background)
    {
        var frame = new DrawFrame
        {
            Quality = GraphicsQuality.Lowest,
            Air = new() { Mood = mood },
        };
        frame.Views.Add(DrawView.Perspective(new(default, Quaternion.Identity), 50, 16 / 9f, 0.1f, 1000) with { Background = background });
        return frame;
    }

    private static DrawFrame City(Mood mood, float[] places, Vessel? vessel = null)
    {
        const string name = "Figure";
        var ahead = new Vector3(0, 0, places[0]);
        var store = new SceneryStore(9, 9);
        SceneryKind[] kinds = [SceneryKind.FirstFacade, SceneryKind.Water, SceneryKind.Pavement]; // in the order of their slots
        for (var i = 0; i < 9; i++)
        {
            store.Vertices[i] = new()
            {
                Position = ahead + new Vector3(i % 3 - 1, i % 3 == 1 ? 1 : 0, 0),
                Normal = SceneryVertex.PackNormal(-Vector3.UnitZ),
                Surface = (uint)kinds[i / 3],
            };
            store.Indices[i] = (ushort)i;
        }
        var around = new Bounds(-Vector3.One, Vector3.One);
        var rest = new SceneryLevel(0, [new(0, 9, 6, 3, 0, 0) { Bounds = around }]);
        var frame = Frame(mood, null);
        frame.Air.Vessel = vessel;
        frame.Air.Storm = new(new(0, Far[0]));
        frame.Scenery.Add(
            new()
            {
                Store = store,
                Cells = [.. places.Select(CellAt)],
                Things =
                [
                    .. places.Select(far => new SceneryThing([rest], [new(new Vector3(0, 0, far))])
                    {
                        Name = far == places[0] ? name : "",
                        Bounds = around,
                        Range = 3000,
                    }),
                ],
                MapArea = new(-100, -100, 200, 200),
                SeaLevel = -1, // below the eye: the sea mirrors
                Relief = new(64, new Half[64 * 64 * 4]),
                Lamps = NoScenery.Make().Lamps,
                Facades = new Vector4[5],
            }
        );
        if (places == Far)
            return frame;
        frame.Figures.Add((name, new(new(ahead), default), null, null));
        frame.Lights.Add(new(new() { Range = 3 }, ahead, Vector3.UnitZ));
        foreach (var pass in Passes)
            frame.Passes =
            [
                .. frame.Passes,
                new ScreenPass
                {
                    Name = pass,
                    IsOn = true,
                    Material = new() { Shader = pass },
                },
            ];
        return frame;
    }

    private static DrawFrame WithPeephole(DrawFrame frame)
    {
        frame.Views[0] = frame.Views[0] with { Peephole = 1 };
        return frame;
    }

    /// A cell with something small in it, and with open ground.
    private static SceneryCell CellAt(float far)
    {
        var at = new Vector3(0, 0, far);
        var small = new Bounds(at - Vector3.One, at + Vector3.One);
        var open = new Bounds(at - new Vector3(3, 1, 3), at + new Vector3(3, 1, 3));
        return new(open, [new(0, [new(0, 9, 0, 9, 3, 3) { Bounds = small }, new(0, 9, 0, 9, 3, 3) { Bounds = open }])]);
    }

    /// Includes the transparent shapes of effects. The code with which the driver sets up their triangles is never cached, and compiling it
    /// takes 20 ms.
    private static DrawFrame Bodies(Mood mood)
    {
        var frame = With(Frame(mood, Color.White), hasSkin: true, new Look("figure"));
        return WithSpark(With(frame, hasSkin: false, new("figure"), new("plain", IsClear: true), new("rim")), new("plain", IsClear: true));
    }

    private static DrawFrame Things(Mood mood) => WithBoth(Frame(mood, Color.White), new("solid"), new("figure"), new("plain"));

    /// A transparent background makes the picture's own edges transparent, too.
    private static DrawFrame Glass(Mood mood) =>
        WithBoth(
            Frame(mood, Color.White with { A = 0 }),
            new("rim"),
            new("solid", IsClear: true),
            new("plain", IsClear: true),
            new("figure", IsClear: true)
        );

    private static DrawFrame Gleams(Mood mood) =>
        WithBoth(Frame(mood, Color.White), new("glow"), new("figure", Palette), new("figure", Palette, IsClear: true));

    private static DrawFrame WithSpark(DrawFrame frame, Look look)
    {
        frame.Shapes.Add(new(look.ToMaterial(), null, frame.Flats.Count, 4, new(0, 0, 5)));
        frame.Flats.AddSpark(new(0, 0, 5), Vector2.One, 0, Color.White, new(Vector2.Zero, Vector2.One));
        return frame;
    }

    private static DrawFrame WithBoth(DrawFrame frame, params ReadOnlySpan<Look> looks) =>
        With(With(frame, hasSkin: false, looks), hasSkin: true, looks);

    private readonly record struct Look(string Shader, Texture? Picture = null, bool IsClear = false)
    {
        public Material ToMaterial()
        {
            var material = new Material { Shader = Shader, IsTransparent = IsClear };
            if (Picture is not null)
                material.Values.Set("Texture", Picture);
            return material;
        }
    }

    private static DrawFrame With(DrawFrame frame, bool hasSkin, params ReadOnlySpan<Look> looks)
    {
        var mesh = new Mesh();
        mesh.SetVertices([new(new(-1, 0, 5), -Vector3.UnitZ), new(new(0, 1, 5), -Vector3.UnitZ), new(new(1, 0, 5), -Vector3.UnitZ)]);
        mesh.SetTriangles([0, 1, 2]);
        if (hasSkin)
            mesh.SetSkin(
                [new(0, 0, 0, 0, 255, 0, 0, 0), new(0, 0, 0, 0, 255, 0, 0, 0), new(0, 0, 0, 0, 255, 0, 0, 0)],
                [Matrix4x4.Identity]
            );
        var marked = new Highlight { Outline = 1, ThroughWalls = 1 };
        foreach (var look in looks)
            frame.Items.Add(
                new(mesh, 0, look.ToMaterial(), Matrix4x4.Identity)
                {
                    Bounds = mesh.Bounds,
                    CastsShadow = true,
                    FirstBone = frame.Bones.Count,
                    BoneCount = hasSkin ? 1 : 0,
                    Highlight = marked,
                }
            );
        if (hasSkin)
            frame.Bones.Add(Matrix4x4.Identity);
        return frame;
    }
}
