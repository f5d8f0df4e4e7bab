namespace Art.City;

/// Passers-by: clay figures that give the streets a scale. They are built with their arms down, and their joints are bent when they are
/// drawn.
public static class People
{
    enum Part
    {
        Trunk,
        Head,
        LeftArm,
        RightArm,
        LeftLeg,
        RightLeg,
    }

    const float Range = 240;
    const float LongestWalk = 45;
    static readonly Paint Coat = Paint.Hex("FFFFFF").Tinted;
    public static readonly Vector3[] Coats =
    [
        Traffic.Tint("E8604C"),
        Traffic.Tint("2B8C94"),
        Traffic.Tint("F2B544"),
        Traffic.Tint("3E4C63"),
        Traffic.Tint("E9E0CE"),
        Traffic.Tint("8A5A8C"),
        Traffic.Tint("5E9C6B"),
    ];

    public static readonly Thing Strider = Figure("Strider", new("3B4256", "D79A74", "3A2A26"));
    public static readonly Thing Stroller = Figure("Stroller", new("4F3B3A", "8E5A3F", "201A1C") { Hem = 0.72f, HasBun = true });
    public static readonly Thing Idler = Figure("Idler", new("5B6A78", "F0C2A0", "A85F35") { HasHat = true });
    public static readonly Thing Dreamer = Figure("Dreamer", new("2F5560", "C98A66", "6B3A2A") { Hem = 0.5f, HasLongHair = true });
    public static readonly Thing[] All = [Strider, Stroller, Idler, Dreamer];

    public static readonly Thing Phone = Carried(
        "Phone",
        Part.RightArm,
        60,
        mesh => mesh.Block(0.25f, 0.74f, 0.07f, 0.075f, 0.15f, 0.02f, Paint.Hex("20262E"), 0)
    );
    public static readonly Thing Bag = Carried(
        "Bag",
        Part.LeftArm,
        120,
        mesh =>
        {
            mesh.Block(-0.27f, 0.42f, 0.01f, 0.1f, 0.3f, 0.3f, Coat, 0.02f);
            mesh.Tube([new(-0.27f, 0.7f, -0.08f), new(-0.26f, 0.84f, 0.01f), new(-0.27f, 0.7f, 0.1f)], 0.012f, 4, Palette.DarkWood);
        }
    );
    public static readonly Thing Paper = Carried(
        "Paper",
        Part.Trunk,
        90,
        mesh =>
        {
            foreach (var side in new[] { -1, 1 })
                mesh.Quad(
                    new(side * 0.26f, 1.02f, 0.36f),
                    new(side * 0.26f, 1.36f, 0.42f),
                    new(0, 1.36f, 0.47f),
                    new(0, 1.02f, 0.41f),
                    Palette.Cream
                );
            foreach (var side in new[] { -1, 1 })
                mesh.Quad(
                    new(0, 1.02f, 0.41f),
                    new(0, 1.36f, 0.47f),
                    new(side * 0.26f, 1.36f, 0.42f),
                    new(side * 0.26f, 1.02f, 0.36f),
                    Palette.Cream
                );
        }
    );
    public static readonly Thing Guitar = Carried(
        "Guitar",
        Part.Trunk,
        120,
        mesh =>
        {
            var wood = Paint.Hex("C9803F");
            Disc(0.21f, 1.05f, 0.18f, 0.05f, wood);
            Disc(0.02f, 1.1f, 0.135f, 0.05f, wood);
            Disc(0.1f, 1.08f, 0.05f, 0.055f, Palette.DarkWood);
            mesh.Tube([new(0.02f, 1.1f, 0.285f), new(-0.6f, 1.3f, 0.3f)], 0.022f, 4, Palette.DarkWood);

            void Disc(float x, float y, float radius, float halfDepth, Paint paint)
            {
                mesh.At = new(new(x, y, 0.23f), Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitY); // its axis points ahead
                mesh.Lathe(default, [new(0, -halfDepth), new(radius, -halfDepth), new(radius, halfDepth), new(0, halfDepth)], 12, paint);
                mesh.At = Frame.World;
            }
        }
    );
    public static readonly Thing Umbrella = Carried(
        "Umbrella",
        Part.Trunk,
        Range,
        mesh =>
        {
            mesh.Tube([new(0.27f, 1.2f, 0.33f), new(0.22f, 2.24f, 0.16f)], 0.014f, 4, Palette.Iron);
            mesh.At = Frame.At(new(0.22f, 0, 0.16f));
            StreetThings.Canopy(mesh, 2.26f, 0.66f, 0.24f, Coat, Coat);
            mesh.At = Frame.World;
        }
    );
    public static readonly Thing Balloon = Carried(
        "Balloon",
        Part.Trunk,
        Range,
        mesh =>
        {
            mesh.Tube([new(-0.27f, 1.16f, 0.36f), new(-0.33f, 1.7f, 0.33f), new(-0.3f, 2.3f, 0.25f)], 0.008f, 3, Palette.Cream);
            Blob.Add(mesh, [new(new(-0.3f, 2.56f, 0.25f), 0.23f), new(new(-0.3f, 2.44f, 0.25f), 0.17f)], 2, Coat, Coat);
        }
    );

    public static readonly Thing[] Things =
    [
        .. All,
        Phone,
        Bag,
        Paper,
        Guitar,
        Umbrella,
        Balloon,
        .. Townsfolk.All.Select(one => one.Body),
    ];

    public static void Put(Site site, float x, float y, float z, float yaw) =>
        Add(site, site.Luck.Pick(All), x, y, z, yaw, site.Luck.Between(0.92f, 1.06f), site.Luck.Pick(Coats), Pastime.Stand);

    /// Adds a person, usually with a second one to talk to. The second one uses separate random numbers, so that the city's layout does not
    /// depend on them.
    public static void Put(Site site, Vector3 at, float yaw)
    {
        var isMet = site.Company.Chance(0.75f);
        var middle = at;
        Stand(site.Luck, at, yaw);
        if (isMet)
            Stand(site.Company, Frame.At(at, yaw).Point(0, 0, site.Company.Between(0.84f, 1)), yaw + MathF.PI);

        void Stand(Luck luck, Vector3 at, float yaw) =>
            site.People.Add(
                new(luck.Pick(All), at, yaw, isMet ? Pastime.Chat : Pastime.Stand)
                {
                    Meeting = isMet ? middle : null,
                    Size = luck.Between(0.92f, 1.06f),
                    Tint = luck.Pick(Coats),
                }
            );
    }

    /// Adds a person in the mesh's present frame.
    public static void Add(
        Site site,
        Thing body,
        float x,
        float y,
        float z,
        float yaw,
        float size,
        Vector3 tint,
        Pastime pastime,
        float way = 0
    )
    {
        var at = site.Mesh.At;
        site.People.Add(
            new(body, at.Point(x, y, z), MathF.Atan2(at.Z.X, at.Z.Z) + yaw, pastime)
            {
                Size = size,
                Tint = tint,
                Way = way,
            }
        );
    }

    /// Adds a person who belongs to the place and appears on every machine, in the mesh's present frame.
    public static void AddRegular(Site site, Thing body, Vector3 at, float yaw, string coat, Pastime pastime = Pastime.Stand)
    {
        Add(site, body, at.X, at.Y, at.Z, yaw, 1, Traffic.Tint(coat), pastime);
        site.People[^1] = site.People[^1] with { IsRegular = true };
    }

    /// Adds a person who walks to and fro along x of the present frame.
    public static void Walk(Site site, float x, float y, float z, float from, float to)
    {
        var isAhead = site.Luck.Chance(0.5f);
        var way = Math.Min(isAhead ? to - x : x - from, LongestWalk);
        Add(
            site,
            site.Luck.Pick(All),
            x,
            y,
            z,
            isAhead ? MathF.PI / 2 : -MathF.PI / 2,
            site.Luck.Between(0.92f, 1.06f),
            site.Luck.Pick(Coats),
            Pastime.Walk,
            Math.Max(way, 0)
        );
    }

    /// Adds a person who crosses the road when its traffic stops, z metres along it.
    public static void Cross(Site site, Road road, Crossing crossing, float z)
    {
        var luck = site.Luck;
        var side = luck.Pick(-1, 1);
        var from = side * (road.Width / 2 + luck.Between(0.3f, 1));
        var forward = road.Frame.Z;
        site.People.Add(
            new(luck.Pick(All), road.Frame.Point(from, 0, z), MathF.Atan2(forward.X, forward.Z) - side * MathF.PI / 2, Pastime.Cross)
            {
                Size = luck.Between(0.92f, 1.06f),
                Tint = luck.Pick(Coats),
                Way = 2 * Math.Abs(from),
                Since = crossing.WalkStart(road.IsAvenue) + luck.Between(0, 1.5f),
            }
        );
    }

    /// Fills some of a thing's seats with people. They use separate random numbers, so that the city's layout does not depend on them.
    public static void Gather(Site site, Thing thing, Vector3 at, float yaw, float size)
    {
        var luck = site.Company;
        foreach (var seat in thing.Seats)
        {
            if (!luck.Chance(seat.Share))
                continue;
            var place = Frame.At(at, yaw).Scale(size).Point(seat.At);
            site.People.Add(
                new(luck.Pick(Strider, Idler, Dreamer), place, yaw + seat.Heading, seat.Pastime)
                {
                    Size = luck.Between(0.95f, 1.03f),
                    Tint = luck.Pick(Coats),
                    Seat = (thing, new(at, yaw, size)),
                }
            );
        }
    }

    /// Adds two people who talk, in the present frame.
    public static void Chat(Site site, float x, float y, float z) =>
        site.People.AddRange(
            Gathering.Form(Pastime.Chat, 2, site.Company, site.Mesh.At.Point(x, y, z), MathF.Atan2(site.Mesh.At.X.X, site.Mesh.At.X.Z))
        );

    internal sealed record Looks(string Trousers, string Skin, string Hair)
    {
        /// The length of the coat, in half metres below the hips.
        public float Hem { get; init; } = 0.3f;

        /// The colour below the belt; null continues the coat's.
        public string? Skirt { get; init; }
        public string Shoes { get; init; } = "2A2D34";
        public bool HasHat { get; init; }
        public string Hat { get; init; } = "EFE6D3";
        public bool HasBun { get; init; }
        public bool HasLongHair { get; init; }
    }

    internal static Thing Figure(string name, Looks looks) => new(Range, mesh => Shape(mesh, looks)) { Name = name };

    static Thing Carried(string name, Part part, float range, Action<MeshBuilder> shape) =>
        new(range, mesh => Mark(mesh, part, shape)) { Name = name };

    static void Mark(MeshBuilder mesh, Part part, Action<MeshBuilder> shape)
    {
        mesh.Limb = (int)part;
        shape(mesh);
    }

    static void Shape(MeshBuilder mesh, Looks looks)
    {
        Paint leg = Paint.Hex(looks.Trousers);
        Paint face = Paint.Hex(looks.Skin);
        Paint crown = Paint.Hex(looks.Hair);
        Paint shoe = Paint.Hex(looks.Shoes);
        Paint eye = Paint.Hex("2A2D34");
        foreach (var side in new[] { -1, 1 })
        {
            Mark(
                mesh,
                side < 0 ? Part.LeftLeg : Part.RightLeg,
                mesh =>
                {
                    mesh.Tube(
                        [
                            new(side * 0.09f, 0.93f, 0),
                            new(side * 0.095f, 0.72f, 0.01f),
                            new(side * 0.1f, 0.5f, 0.02f),
                            new(side * 0.1f, 0.3f, 0),
                            new(side * 0.1f, 0.08f, -0.01f),
                        ],
                        0.085f,
                        7,
                        leg,
                        0.06f
                    );
                    mesh.Block(side * 0.1f, 0, 0.05f, 0.1f, 0.1f, 0.27f, shoe, 0.035f);
                }
            );
            Mark(
                mesh,
                side < 0 ? Part.LeftArm : Part.RightArm,
                mesh =>
                {
                    mesh.Tube(
                        [
                            new(side * 0.19f, 1.41f, 0),
                            new(side * 0.24f, 1.27f, 0),
                            new(side * 0.26f, 1.13f, 0),
                            new(side * 0.262f, 1.02f, 0.01f),
                            new(side * 0.255f, 0.9f, 0.02f),
                        ],
                        0.062f,
                        6,
                        Coat,
                        0.045f
                    );
                    mesh.Lathe(
                        new(side * 0.253f, 0.81f, 0.03f),
                        [new(0, 0), new(0.045f, 0.03f), new(0.045f, 0.08f), new(0, 0.11f)],
                        6,
                        face,
                        smooth: true
                    );
                }
            );
        }
        Mark(mesh, Part.Trunk, mesh => Trunk(mesh, looks.Hem, looks.Skirt is { } skirt ? Paint.Hex(skirt) : Coat));
        Mark(mesh, Part.Head, mesh => Head(mesh, looks, face, crown, eye));
    }

    /// Rings from hem to collar, wider than deep.
    static void Trunk(MeshBuilder mesh, float hem, Paint below)
    {
        var low = 1.0f - hem * 0.5f;
        (float Y, float X, float Z)[] rings =
        [
            (low, 0.19f + hem * 0.07f, 0.15f + hem * 0.08f),
            (1.0f, 0.175f, 0.125f),
            (1.25f, 0.205f, 0.13f),
            (1.4f, 0.215f, 0.12f),
            (1.47f, 0.12f, 0.09f),
            (1.5f, 0.06f, 0.06f),
        ];
        var rows = new Vector3[rings.Length][];
        for (var j = 0; j < rows.Length; j++)
        {
            rows[j] = new Vector3[12];
            for (var i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(-MathF.Tau * i / 12);
                rows[j][i] = new Vector3(sin * rings[j].X, rings[j].Y, cos * rings[j].Z);
            }
        }
        mesh.Skin(rows[..2], below, closed: true);
        mesh.Skin(rows[1..], Coat, closed: true);
    }

    static void Head(MeshBuilder mesh, Looks looks, Paint face, Paint crown, Paint eye)
    {
        mesh.Cylinder(new(0, 1.46f, 0), 0.05f, 0.1f, 7, face, 0);
        Blob.Add(mesh, [new(new(0, 1.64f, 0.01f), 0.108f), new(new(0, 1.59f, 0.03f), 0.085f)], 1, face, face);
        Blob.Add(mesh, [new(new(0, 1.68f, -0.02f), 0.115f), new(new(0, 1.62f, -0.045f), 0.1f)], 1, crown, crown);
        if (looks.HasBun)
            Blob.Add(mesh, [new(new(0, 1.79f, -0.07f), 0.062f)], 1, crown, crown);
        if (looks.HasLongHair)
            Blob.Add(mesh, [new(new(0, 1.6f, -0.075f), 0.1f), new(new(0, 1.48f, -0.1f), 0.085f)], 1, crown, crown);
        foreach (var side in new[] { -1, 1 })
            mesh.Block(side * 0.042f, 1.625f, 0.112f, 0.024f, 0.036f, 0.016f, eye, 0);
        if (!looks.HasHat)
            return;
        var hat = Paint.Hex(looks.Hat);
        mesh.Cylinder(new(0, 1.7f, 0), 0.2f, 0.025f, 14, hat);
        mesh.Cylinder(new(0, 1.72f, 0), 0.12f, 0.1f, 12, hat, 0.04f);
    }
}
