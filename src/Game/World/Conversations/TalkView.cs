namespace Korrin.Missions;

/// Moves the camera to the two speakers, and back to the player afterwards. All marks are hidden meanwhile.
public sealed class TalkView(
    ICameraLockService cameraLockService,
    IWindowProvider windowProvider,
    IPointOfInterestVisibilityService marks,
    ICityCrowdService? crowd
)
{
    /// Metres within which both speakers fit into one picture. Farther away, a speaker is shown alone.
    private const float Together = 9;

    /// Metres from the middle between the speakers to the camera, and what is added for each metre between them.
    private const float Aside = 3.2f;
    private const float Back = 0.35f;

    /// Metres from the ground to the middle of the picture, from there up to the camera, and below the camera where nothing should be.
    private const float Eyes = 1.5f;
    private const float Above = 0.4f;
    private const float Lens = 1;

    /// Metres that must stay free around a person, towards the camera and to each side; and half the width of the picture at a distance of
    /// one metre.
    private const float Before = 2.4f;
    private const float Shoulders = 0.6f;
    private const float Width = 0.85f;

    /// Metres from the middle of an average person to the elbow.
    private const float Elbow = 0.3f;

    /// Metres: the height of an average chin, the height of a hat, the height of a head; and half the height of the picture at a distance
    /// of one metre.
    private const float UsualHead = 1.5f;
    private const float Hat = 0.7f;
    private const float Skull = 0.3f;
    private const float Height = 0.48f;

    /// The rating of a free view, and of a view from the side.
    private const float FreePays = 16;
    private const float SidePays = 6;

    /// Degrees between two people from which on both are clearly visible, and the rating of each degree.
    private const float Apart = 8;
    private const float DegreePays = 3;

    /// Metres in front of the camera, and degrees from its middle, where no counter should fill the picture.
    private const float Foreground = 1.8f;
    private static readonly float[] Edges = [-32, -16, 16, 32];

    /// The ratings for seeing the faces of several people instead of their backs, and the face of a single one.
    private const float FacesPay = 20;
    private const float FacePays = 4;
    private const int Views = 16;

    /// Metres from the ground to a face, metres from the face to the camera, and the directions that are tried, in degrees from straight
    /// ahead.
    private const float Face = 1.4f;
    private const float Near = 2.4f;
    private static readonly float[] Turns = [15, -15, 45, -45, 80, -80, 120, -120, 150, -150, 180];

    /// Metres: the free room around the camera, the size of another person, the distance within which a figure counts as the shown person,
    /// and the least distance from a face to the camera.
    private const float LensSize = 0.2f;
    private const float Bulk = 0.5f;
    private const float Itself = 0.3f;
    private const float Closest = 0.7f;

    /// Metres around the speakers, and around the camera, in which no passers-by may stand, so that no back fills the picture.
    private const float Room = 1.6f;
    private const float LensRoom = 0.8f;

    /// The rating that is lost when a person is hidden; and the part of a person that has to be visible, in metres from the middle to each
    /// side and from the head down.
    private const float HiddenCosts = 40;
    private const float Core = 0.2f;
    private const float Chest = 0.35f;

    private readonly List<SceneObject> _anchors = [];
    private string _room = "";

    private static Layers Obstacles => Layers.Of("Environment", "EnvironmentDecor", "stage", "Car");

    /// A person in the picture: the place, the height of the chin, the distance from the middle to the elbow, and where somebody looks who
    /// is too busy to turn to the hero.
    private readonly record struct Somebody(Vector3 At, float Head, float Elbow, Vector3? Ahead = null);

    public static bool FitsWith(Vector3 hero, Vector3 speaker) => Vector3.Distance(speaker.Flat, hero.Flat) < Together;

    /// Shows all speakers who stand near enough to the hero; if there are none, the first speaker alone.
    public void Frame(IUnitBody player, params IReadOnlyList<Vector3> speakers)
    {
        Free();
        var hero = player.Position;
        Vector3[] near = [.. speakers.Where(speaker => FitsWith(hero, speaker))];
        Somebody[] speaking = near.Length == 0 ? [Find(speakers[0])] : [.. near.Select(Find)];
        Somebody[] people = near.Length == 0 ? speaking : [new(hero, HeadOf(player), ElbowOf(player)), .. speaking];
        var seen = people.Select(one => one.At).ToArray();
        var tallest = MathF.Max(UsualHead, people.Max(one => one.Head));
        var middle = seen.Aggregate(Vector3.Min) / 2 + seen.Aggregate(Vector3.Max) / 2;
        var way = (middle - hero).Flat;
        var distance = Aside + Back * 2 * seen.Max(one => Vector3.Distance(one.Flat, middle.Flat));
        var lift = (tallest - UsualHead) / 2; // the picture's middle rises by half of what a giant is taller
        middle += Vector3.Up * (Eyes + lift);
        var ahead = way.IsZero() ? Vector3.Forward : way.Normalized; // a hero who stands inside a speaker is about to step back
        var others = Scenes
            .FindAll<Figure>()
            .ConvertAll(figure => figure.Transform.Position)
            .FindAll(at => Vector3.Distance(at, middle) < Together && seen.All(one => (at - one).Flat.Length() > Itself));
        // Passers-by are moved away, but figures that belong to the place stay and may cover others.
        Somebody[] all =
        [
            .. people,
            .. TalkManners
                .BystandersAround(middle, Together)
                .Where(other => seen.All(one => (other.Transform.Position - one).Flat.Length() > Itself))
                .Select(Measure),
        ];
        // Rates camera places all around the speakers. A free view counts most, then that nobody hides another person; views from the side
        // are preferred.
        var places = Enumerable
            .Range(0, Views)
            .Select(i => Quaternion.Angles(0, 360f / Views * (i + 0.5f), 0) * ahead)
            .Select(side => middle + side * MathF.Max(distance, seen.Max(one => Fit(one, side))))
            .ToArray();
        var from = places.MaxBy(place =>
            Freedom(place) * FreePays
            + Math.Clamp(Gap(place), -Apart, Apart) * DegreePays
            + Side(place)
            - people.Sum(one => Hiding(one, place + Vector3.Up * Above)) * HiddenCosts
        );
        cameraLockService.LockCamera(Anchor(middle), Anchor(from + Vector3.Up * Above), CameraType.LockCamera);
        Watch(true);
        Vector3 room = new(Room);
        Vector3 lens = new(LensRoom);
        _room =
            crowd?.AddBlockSpawnAreas(
                new(
                    Vector3.Min(seen.Aggregate(Vector3.Min) - room, from - lens),
                    Vector3.Max(seen.Aggregate(Vector3.Max) + room, from + lens)
                )
            )
            ?? "";

        float Freedom(Vector3 place) =>
            !IsClear(middle, place) ? 0
            : !IsClear(place, place + Vector3.Down * Lens) ? 1
            : !IsBare(place) ? 2
            : 2.5f;
        // The camera's distance at which the whole person is visible.
        float Fit(Vector3 one, Vector3 way)
        {
            var off = (one - middle).Flat;
            var towards = Vector3.Dot(off, way);
            return towards
                + MathF.Max(
                    MathF.Max(Before, (tallest + Hat - Eyes - lift) / Height),
                    ((off - way * towards).Length() + Shoulders) / Width
                );
        }

        // The share of a person that is hidden by objects, or by another person.
        float Hiding(Somebody one, Vector3 lens) => MathF.Max(BehindThings(one, lens), all.Max(other => Behind(other, one, lens)));
        // True when no other person stands in front of the speakers, and no counter fills the foreground.
        bool IsBare(Vector3 place)
        {
            var way = (middle - place).Flat.Normalized;
            return Edges.All(turn => IsClear(place, place + way.Turned(turn) * Foreground + Vector3.Down * Foreground / 2))
                && !others.Exists(other => seen.Any(one => IsOnWay(other, place, one)));
        }
        // Degrees of free view between the two people who are nearest to each other in the picture; below 0 one hides the other.
        float Gap(Vector3 place) =>
            people.Length < 2
                ? Apart
                : people
                    .SelectMany(
                        (one, i) =>
                            people.Skip(i + 1).Select(other => Between(one, other, place) - HalfOf(one, place) - HalfOf(other, place))
                    )
                    .Min();
        float Side(Vector3 place) =>
            near.Length > 1
                ? Faces(place) * FacesPay
                : (1 - MathF.Abs(Vector3.Dot((place - middle).Flat.Normalized, ahead))) * SidePays + Faces(place) * FacePays;
        // 1 when the speakers look into the camera, -1 when it sees their backs.
        float Faces(Vector3 place) =>
            speaking.Average(one => Vector3.Dot((one.Ahead ?? hero - one.At).Flat.Normalized, (place - one.At).Flat.Normalized));
        static bool IsOnWay(Vector3 other, Vector3 from, Vector3 to)
        {
            var way = (to - from).Flat;
            var along = Vector3.Dot((other - from).Flat, way.Normalized);
            return along > 0 && along < way.Length() && ((other - from).Flat - way.Normalized * along).Length() < Bulk;
        }
    }

    private static bool IsClear(Vector3 from, Vector3 to) =>
        !Physics.Cast(new(from, to - from), Vector3.Distance(from, to), Obstacles, out _);

    /// The share of a person's head and chest that objects hide from the camera.
    private static float BehindThings(Somebody one, Vector3 lens)
    {
        var head = one.At + Vector3.Up * one.Head;
        return (IsClear(head, lens) ? 0 : 0.5f) + (IsClear(head + Vector3.Down * Chest, lens) ? 0 : 0.5f);
    }

    /// The share of a person that another person hides from the camera.
    private static float Behind(Somebody other, Somebody one, Vector3 lens)
    {
        var (near, far) = ((other.At - lens).Flat.Length(), (one.At - lens).Flat.Length());
        if (near >= far)
            return 0;
        var sight = float.Lerp(lens.Y, one.At.Y + one.Head - Chest, near / far);
        if (other.At.Y + other.Head + Skull < sight)
            return 0;
        var core = float.Degrees(Core / far);
        return ((HalfOf(other, lens) + core - Between(one, other, lens)) / (2 * core)).Clamped01;
    }

    private static float Between(Somebody one, Somebody other, Vector3 lens) =>
        MathF.Abs(float.AngleBetween((one.At - lens).Flat.Heading, (other.At - lens).Flat.Heading));

    private static float HalfOf(Somebody one, Vector3 lens) => float.Degrees(one.Elbow / MathF.Max((one.At - lens).Flat.Length(), Closest));

    private static Somebody Find(Vector3 at) =>
        Scenes
            .FindAll<Figure>()
            .FindAll(figure => Vector3.Distance(figure.Transform.Position, at) < Itself)
            .MaxBy(figure => figure.HeadHeight)
            is { HeadHeight: > 0 } figure
            ? Measure(figure) with
            {
                At = at,
            }
            : new(at, UsualHead, Elbow);

    private static Somebody Measure(Figure figure) =>
        new(figure.Transform.Position, figure.HeadHeight, ElbowOf(figure), figure.Find<Busy>() is null ? null : figure.Transform.Forward);

    /// Shows the face of a hero who holds something up. Returns the camera's place.
    public Vector3 Portray(IUnitBody player)
    {
        var who = player.Position;
        var size = HeadOf(player) / UsualHead;
        var face = who + Vector3.Up * Face * size;
        var near = Near * size;
        Vector3[] others =
        [
            .. Scenes
                .FindAll<Figure>()
                .Select(figure => (figure.Transform.Position - who).Flat)
                .Where(way => way.Length() > Itself && way.Length() < near + Bulk),
        ];
        // If no side is completely free, the one with the most room is used.
        var from = Turns
            .Select(turn => player.Forward.Flat.Normalized.Turned(turn))
            .Select(way => face + way * RoomTowards(way))
            .MaxBy(place => MathF.Round(Vector3.Distance(place, face), 1));
        Show(face, from + Vector3.Up * Above / 2);
        _room =
            crowd?.AddBlockSpawnAreas(new(Vector3.Min(who, from) - new Vector3(Room), Vector3.Max(who, from) + new Vector3(Room))) ?? "";
        return from;

        float RoomTowards(Vector3 way)
        {
            var room = Physics.Sweep(Shape.Sphere(LensSize), new(face, way), near, Obstacles, out var wall) ? wall.Distance : near;
            foreach (var other in others)
                if (Vector3.Dot(other, way) is > 0 and var along && (other - way * along).Length() < Bulk)
                    room = MathF.Min(room, along - Bulk);
            return MathF.Max(room, Closest);
        }
    }

    /// Metres from the ground to a hero's chin.
    private static float HeadOf(IUnitBody hero) => hero.Height - Skull;

    private static float ElbowOf(IUnitBody hero) =>
        hero.Transform.SceneObject.Find<Figure>(In.AllChildren) is { } figure ? MathF.Max(hero.Radius, ElbowOf(figure)) : hero.Radius;

    /// Metres from a figure's middle to the elbow: the arms of a giant reach far beyond the collider.
    private static float ElbowOf(Figure figure) =>
        MathF.Max(figure.Spread, Elbow * MathF.Max(1, figure.Costume.Build.Shoulders * figure.Costume.Build.ArmGirth));

    /// Shows a thing that a character talks about.
    public void Show(Vector3 thing, Vector3 from)
    {
        Free();
        cameraLockService.LockCamera(Anchor(thing), Anchor(from), CameraType.LockCamera);
        Watch(true, isThing: true);
    }

    public void Free()
    {
        if (_anchors.Count == 0)
            return;
        cameraLockService.FreeCamera(true);
        Watch(false);
        crowd?.TryRemoveBlockSpawnAreas(_room);
        _anchors.ForEach(anchor => anchor.Destroy());
        _anchors.Clear();
    }

    private void Watch(bool isWatched, bool isThing = false)
    {
        MissionScreensUtility.SetActive(windowProvider, !isWatched);
        if (isWatched)
            marks.HideAll();
        else
            marks.ShowAll();
        var hints = windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
        hints.IsTalkWatched = isWatched;
        hints.IsThingWatched = isThing;
    }

    private Transform Anchor(Vector3 at)
    {
        var anchor = new SceneObject("Talk");
        anchor.Transform.Position = at;
        _anchors.Add(anchor);
        return anchor.Transform;
    }
}
